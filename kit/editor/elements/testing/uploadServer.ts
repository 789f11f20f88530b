import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";

/** Takes files as the platform's storage does, and answers when it is told to. */
export async function uploadServer() {
  const received: { path: string; type?: string; body: string }[] = [];
  const waiting: ServerResponse[] = [];
  const server = createServer(async (request, response) => {
    response.setHeader("access-control-allow-origin", "*");
    response.setHeader("access-control-allow-methods", "PUT");
    response.setHeader("access-control-allow-headers", "content-type");
    if (request.method === "OPTIONS") return response.end();
    let body = "";
    for await (const part of request) body += part;
    received.push({ path: request.url ?? "", type: request.headers["content-type"], body });
    waiting.push(response);
  });
  await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return {
    received,
    /** Gives out addresses like those of the platform: with a part that permits the upload. */
    giveAddress: async ({ filename }: { filename: string }) => ({
      body: JSON.stringify({ uploadURL: `${origin}/imported-image/${encodeURI(filename)}?signature=secret` }),
    }),
    origin,
    answer: (status = 200) => void waiting.shift()?.writeHead(status).end(),
    close: () => server.close(),
  };
}
