import type { IncomingMessage, ServerResponse } from "node:http";
import { text as readText } from "node:stream/consumers";
import { parseRecord, RequestError } from "../http";
import type { Work } from "../work";
import type { Input } from "./access";
import { readRequest } from "./agents/requestWords";
import { optionalText, requiredRecords, requiredText } from "./input";

/** A model provider of the type "ollama" has an address that ends with this. */
export const localModelServerPath = "/local-model-server";

interface ModelServer {
  /** Returns the model's answer to the last message. */
  answer(message: string): string;
  work: Work;
}

/** Replaces the model server that some people run on their own machine. */
export function createLocalModelServer({ answer, work }: ModelServer) {
  const models = new Set(["llama3.1:latest", "mistral"]);

  const lastMessage = (input: Input) => optionalText(requiredRecords(input, "messages").at(-1) ?? {}, "content") ?? "";

  function chat(input: Input) {
    const model = optionalText(input, "model") ?? "";
    const words = answer(lastMessage(input)).match(/\s*\S+/g) ?? [];
    return [
      ...words.map((content) => ({ model, message: { role: "assistant", content }, done: false })),
      { model, done: true },
    ];
  }

  function pull(input: Input) {
    const name = requiredText(input, "name");
    // The server accepts the request first and reports the error in its last line.
    if (/\s/.test(name)) return [{ status: "pulling manifest" }, { error: `invalid model name: ${name}` }];
    models.add(name);
    const total = 4_000_000;
    const loading = [0, 1, 2, 3, 4].map((part) => ({
      status: `pulling ${name}`,
      total,
      completed: (total * part) / 4,
    }));
    return [{ status: "pulling manifest" }, ...loading, { status: "success" }];
  }

  /** Sends the lines in parts that may end within a line or a letter, as they do on a real network. */
  async function sendLines(response: ServerResponse, lines: object[], bytesPerPart: number, pauseMs = 20) {
    response.writeHead(200, { "content-type": "application/x-ndjson" });
    const bytes = Buffer.from(lines.map((line) => `${JSON.stringify(line)}\n`).join(""));
    for (let at = 0; at < bytes.length && !response.destroyed; at += bytesPerPart) {
      response.write(bytes.subarray(at, at + bytesPerPart));
      await work.pause(pauseMs);
    }
    response.end();
  }

  const sendJson = (response: ServerResponse, status: number, value: object) =>
    response.writeHead(status, { "content-type": "application/json" }).end(JSON.stringify(value));

  async function respond(request: IncomingMessage, response: ServerResponse, path: string) {
    switch (`${request.method} ${path}`) {
      case "GET ":
      case "GET /":
        return response.writeHead(200, { "content-type": "text/plain" }).end("The model server is running");
      case "GET /api/tags":
        return sendJson(response, 200, { models: [...models].map((name) => ({ name, model: name })) });
      case "POST /api/chat":
      case "POST /api/pull": {
        const input = parseRecord(await readText(request));
        if (path === "/api/pull") return sendLines(response, pull(input), 31);
        const isSlow = readRequest(lastMessage(input)).asks.has("slowly");
        return sendLines(response, chat(input), 97, isSlow ? 300 : undefined);
      }
      default:
        throw new RequestError(404, `There is no ${path}`);
    }
  }

  return {
    handleRequest(request: IncomingMessage, response: ServerResponse): boolean {
      const [path = ""] = (request.url ?? "").split("?");
      if (path !== localModelServerPath && !path.startsWith(`${localModelServerPath}/`)) return false;
      respond(request, response, path.slice(localModelServerPath.length)).catch((error) => {
        if (error instanceof RequestError) sendJson(response, error.status, { error: error.message });
        else response.destroy();
      });
      return true;
    },
  };
}
