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

/** A server that answers what a test tells it and remembers what it was asked. */
export async function startServer() {
  const requests: ReceivedRequest[] = [];
  const told: { reply: ToldReply } = { reply: {} };
  const server = createServer(async (request, response) => {
    let body = "";
    for await (const part of request) body += part;
    requests.push({ method: request.method, url: request.url, headers: request.headers, body });
    response.writeHead(told.reply.status ?? 200, told.reply.headers).end(told.reply.body);
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    server,
    requests,
    answer: (reply: ToldReply) => {
      requests.length = 0;
      told.reply = reply;
    },
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}
