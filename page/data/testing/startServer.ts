import { createServer, type IncomingHttpHeaders } from "node:http";
import type { AddressInfo } from "node:net";

export interface ReceivedRequest {
  method?: string;
  url?: string;
  headers: IncomingHttpHeaders;
  body: string;
}

export interface ToldReply {
  status?: number;
  body?: string;
  headers?: Record<string, string>;
}

/** With null the server closes the connection without an answer. */
type Answer = ToldReply | ((request: ReceivedRequest) => Promise<ToldReply | null>);

/** A server that answers what a test tells it and remembers what it was asked. */
export async function startServer() {
  const requests: ReceivedRequest[] = [];
  const told: { answer: Answer } = { answer: {} };
  const server = createServer(async (request, response) => {
    let body = "";
    for await (const part of request) body += part;
    const received = { method: request.method, url: request.url, headers: request.headers, body };
    requests.push(received);
    const reply = typeof told.answer === "function" ? await told.answer(received) : told.answer;
    if (reply) response.writeHead(reply.status ?? 200, reply.headers).end(reply.body);
    else request.socket.destroy();
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    server,
    requests,
    answer: (answer: Answer) => {
      requests.length = 0;
      told.answer = answer;
    },
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}
