import type { IncomingMessage, ServerResponse } from "node:http";
import { text as readText } from "node:stream/consumers";
import { setTimeout as pause } from "node:timers/promises";

/** The address of a model provider of the type "ollama" ends in it. */
export const localModelServerPath = "/local-model-server";

interface ModelServer {
  /** What the model says to the last message. */
  answer(message: string): string;
  signal: AbortSignal;
}

/** Stands in for the model server that some people run on their own machine. */
export function createLocalModelServer({ answer, signal }: ModelServer) {
  const models = new Set(["llama3.1:latest", "mistral"]);

  const chat = ({ model = "", messages = [] }: { model?: string; messages?: { content: string }[] }) => {
    const words = answer(messages.at(-1)?.content ?? "").match(/\s*\S+/g) ?? [];
    return [
      ...words.map((content) => ({ model, message: { role: "assistant", content }, done: false })),
      { model, done: true },
    ];
  };

  function pull({ name = "" }: { name?: string }) {
    models.add(name);
    const total = 4_000_000;
    const loading = [0, 1, 2, 3, 4].map((part) => ({
      status: `pulling ${name}`,
      total,
      completed: (total * part) / 4,
    }));
    return [{ status: "pulling manifest" }, ...loading, { status: "success" }];
  }

  /** Networks cut where they like: in the middle of a line, and of a letter. */
  async function sendLines(response: ServerResponse, lines: object[], bytesPerPart: number) {
    response.writeHead(200, { "content-type": "application/x-ndjson" });
    const bytes = Buffer.from(lines.map((line) => `${JSON.stringify(line)}\n`).join(""));
    for (let at = 0; at < bytes.length && !response.destroyed; at += bytesPerPart) {
      response.write(bytes.subarray(at, at + bytesPerPart));
      await pause(20, undefined, { signal });
    }
    response.end();
  }

  async function respond(request: IncomingMessage, response: ServerResponse, path: string) {
    const sendJson = (status: number, value: object) =>
      response.writeHead(status, { "content-type": "application/json" }).end(JSON.stringify(value));
    switch (`${request.method} ${path}`) {
      case "GET ":
      case "GET /":
        return response.writeHead(200, { "content-type": "text/plain" }).end("The model server is running");
      case "GET /api/tags":
        return sendJson(200, { models: [...models].map((name) => ({ name, model: name })) });
      case "POST /api/chat":
      case "POST /api/pull": {
        const input = await readText(request)
          .then(JSON.parse)
          .catch(() => undefined);
        if (!input) return sendJson(400, { error: "The body is not JSON" });
        return path === "/api/chat" ? sendLines(response, chat(input), 97) : sendLines(response, pull(input), 31);
      }
      default:
        return sendJson(404, { error: `There is no ${path}` });
    }
  }

  return {
    handleRequest(request: IncomingMessage, response: ServerResponse): boolean {
      const [path = ""] = (request.url ?? "").split("?");
      if (path !== localModelServerPath && !path.startsWith(`${localModelServerPath}/`)) return false;
      respond(request, response, path.slice(localModelServerPath.length)).catch(() => response.destroy());
      return true;
    },
  };
}
