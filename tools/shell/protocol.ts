import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { Readable } from "node:stream";
import { pipeline } from "node:stream/promises";
import type { ReadableStream } from "node:stream/web";
import type { CustomScheme, Protocol } from "electron";

type Handler = Parameters<Protocol["handle"]>[1];

/*
 * Chromium itself can't load pages from the program's own scheme. So "app://name/" becomes "http://name.localhost/",
 * which is a secure context, too. A local server answers these requests with the program's handler.
 */
let scheme = "";
let handler: Handler = () => new Response(null, { status: 404 });
let privileged: CustomScheme[] | undefined;
let isServing = false;

export const toBrowserAddress = (url: string) =>
  scheme && url.startsWith(`${scheme}://`)
    ? url.replace(`${scheme}://`, "http://").replace(/(?<=\/\/[^/?#]*)(?=[/?#]|$)/, ".localhost")
    : url;

export const toProgramAddress = (url: string) =>
  scheme ? url.replace(/^http:\/\/([^/:?#]+)\.localhost(?=[/?#]|$)/, `${scheme}://$1`) : url;

export const protocol: Pick<Protocol, "registerSchemesAsPrivileged" | "handle"> = {
  registerSchemesAsPrivileged(schemes) {
    if (isServing || privileged) throw new Error("Schemes are registered once, before the app is ready");
    privileged = schemes;
  },
  handle(handledScheme, schemeHandler) {
    const { privileges } = privileged?.find((known) => known.scheme === handledScheme) ?? {};
    // In Electron a page without these privileges has no storage, no requests and no microphone. Here it would work,
    // which would hide the mistake.
    if (!privileges?.standard || !privileges.secure || !privileges.supportFetchAPI || !privileges.corsEnabled) {
      throw new Error(`The scheme "${handledScheme}" lacks the privileges of a page`);
    }
    scheme = handledScheme;
    handler = schemeHandler;
  },
};

/** Starts the server. Returns the switch that makes Chromium use it. */
export async function serveSchemes(): Promise<string> {
  isServing = true;
  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      console.error(`Error answering ${request.url}:`, error.message);
      response.destroy();
    });
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  server.unref();
  return `--host-resolver-rules=MAP *.localhost:80 127.0.0.1:${(server.address() as AddressInfo).port}`;
}

async function answer(request: IncomingMessage, response: ServerResponse) {
  const url = toProgramAddress(`http://${request.headers.host}${request.url}`);
  const headers = Object.entries(request.headers).map(([name, value]) => [name, String(value)] as [string, string]);
  const { status, headers: answerHeaders, body } = await handler(new Request(url, { method: request.method, headers }));
  // Pages of other schemes than http and https never tell their address.
  response.writeHead(status, { ...Object.fromEntries(answerHeaders), "Referrer-Policy": "no-referrer" });
  if (body) await pipeline(Readable.fromWeb(body as ReadableStream), response);
  else response.end();
}
