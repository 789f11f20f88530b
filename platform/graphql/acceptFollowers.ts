import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import { WebSocket, WebSocketServer } from "ws";
import type { PlatformContext } from "../context";
import { RequestError } from "../http";
import { describeError, type GraphQLService } from "./createGraphQL";
import { refusal } from "./createOperations";
import type { Subscriptions } from "./createSubscriptions";

const keepAliveMs = 60_000;
const connectionTimeoutMs = 300_000;

interface ClientMessage {
  type?: string;
  id?: string;
  payload?: { data?: unknown; extensions?: { authorization?: { Authorization?: unknown } } };
}

type Context = Pick<PlatformContext, "verifyToken" | "control">;

/** The endpoint for subscriptions. A socket carries all subscriptions of its client. */
export function acceptFollowers(graphql: GraphQLService, { follow }: Subscriptions, { verifyToken, control }: Context) {
  const server = new WebSocketServer({
    noServer: true,
    handleProtocols: (protocols) => protocols.has("graphql-ws") && "graphql-ws",
  });

  function serve(client: WebSocket, connectToken: string | undefined) {
    const endings = new Map<string, () => void>();
    let isConnected = false;
    const send = (message: object) => {
      if (client.readyState === WebSocket.OPEN) client.send(JSON.stringify(message));
    };
    const sendFailure = (type: string, error: unknown, id?: string) =>
      send({ id, type, payload: { errors: [describeFailure(error)] } });

    const keepAlive = setInterval(() => isConnected && send({ type: "ka" }), keepAliveMs);
    client.on("error", () => client.terminate());
    client.on("close", () => {
      clearInterval(keepAlive);
      for (const end of endings.values()) end();
    });
    client.on("message", async (text) => {
      const message = readMessage(String(text));
      if (message?.type === "connection_init") await connect();
      else if (message?.type === "start" && message.id && isConnected) await start(message.id, message);
      else if (message?.type === "stop" && message.id) stop(message.id);
      else sendFailure("error", refusal("UnsupportedOperation", "The message is not one of the protocol"), message?.id);
    });

    async function connect() {
      try {
        await control.meet("realtime.connect");
        await verifyToken(connectToken);
        isConnected = true;
        send({ type: "connection_ack", payload: { connectionTimeoutMs } });
      } catch (error) {
        sendFailure("connection_error", error);
        client.close();
      }
    }

    async function start(id: string, { payload }: ClientMessage) {
      try {
        const caller = await verifyToken(textIn(payload?.extensions?.authorization?.Authorization));
        const request = graphql.prepare(parseObject(String(payload?.data)) ?? {});
        const field = request.rootFields[0]?.name.value ?? "";
        await control.meet(field);
        if (client.readyState !== WebSocket.OPEN) return;
        endings.get(id)?.();
        endings.set(
          id,
          follow(request, caller, (event) => void deliver(id, field, event)),
        );
        send({ type: "start_ack", id });
        // The page counts as connected once the first of these has arrived.
        send({ type: "ka" });
      } catch (error) {
        sendFailure("error", error, id);
      }
    }

    async function deliver(id: string, field: string, payload: object) {
      try {
        const effect = (await control.meet(`${field}.event`))?.effect;
        if (!endings.has(id) || effect === "lose") return;
        send({ id, type: "data", payload });
        if (effect === "twice") send({ id, type: "data", payload });
      } catch {
        client.terminate();
      }
    }

    function stop(id: string) {
      endings.get(id)?.();
      endings.delete(id);
      send({ id, type: "complete" });
    }
  }

  return (request: IncomingMessage, socket: Duplex, head: Buffer) =>
    server.handleUpgrade(request, socket, head, (client) => serve(client, readConnectToken(request.url)));
}

/**
 * Reads the token from the address. It is in Base64 with unescaped "+", which a query parser would turn into blanks.
 */
function readConnectToken(address = ""): string | undefined {
  const header = new URL(address, "http://localhost").searchParams.get("header") ?? "";
  const { Authorization } = parseObject(Buffer.from(header.replaceAll(" ", "+"), "base64").toString("utf8")) ?? {};
  return textIn(Authorization);
}

const textIn = (value: unknown) => (typeof value === "string" ? value : undefined);

const readMessage = (text: string): ClientMessage | undefined => parseObject(text);

function parseObject(text: string): Record<string, unknown> | undefined {
  try {
    const value = JSON.parse(text);
    return typeof value === "object" && value ? value : undefined;
  } catch {
    return undefined;
  }
}

const describeFailure = (error: unknown) =>
  error instanceof RequestError && error.status === 401
    ? { errorType: "UnauthorizedException", errorCode: 401, message: error.message }
    : describeError(error);
