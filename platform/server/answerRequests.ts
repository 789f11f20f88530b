import type { IncomingMessage, ServerResponse } from "node:http";
import { type Control, type ReceivedCall, ToldAnswer } from "../control/Control";
import { type PlatformReply, type PlatformRequest, parseRecord, RequestError, type Route, type Routes } from "../http";

const largestBodyBytes = 256 * 1024 * 1024;

interface Answering {
  routes: Routes;
  control: Control;
  /** Called before the routes. Returns true when it answers the request itself. */
  takeOver(request: IncomingMessage, response: ServerResponse): boolean;
  /** Answers requests that fit no route. */
  otherwise: Route;
}

export function answerRequests({ routes, control, takeOver, otherwise }: Answering) {
  const findRoute = routeFinder(routes);

  return async (request: IncomingMessage, response: ServerResponse) => {
    allowOrigin(request, response);
    if (request.method === "OPTIONS") return void response.writeHead(204).end();
    try {
      const call: ReceivedCall = { hasAuthorization: request.headers.authorization !== undefined };
      const platformRequest = readRequest(request, call);
      const { method, url, bytes } = platformRequest;
      let isAnswerLost = false;
      if (!url.pathname.startsWith("/control")) {
        control.remember(url.pathname, call);
        const told = await control.meet(url.pathname, async () => JSON.stringify(call.query) + (await bytes()));
        isAnswerLost = told?.effect === "lose";
      }
      if (takeOver(request, response)) return;
      const route = findRoute(method, url.pathname) ?? otherwise;
      const reply = await route(platformRequest);
      if (isAnswerLost) throw new ToldAnswer();
      send(response, reply);
    } catch (error) {
      const reply = error instanceof ToldAnswer ? error.reply : failureReply(request, error);
      if (reply) send(response, reply);
      else request.socket.destroy();
    }
  };
}

function failureReply({ method, url = "" }: IncomingMessage, error: unknown): PlatformReply {
  if (error instanceof RequestError) return { status: error.status, json: { message: error.message } };
  // The query is not logged, because it may hold codes and signatures.
  const route = `${method} ${url.split("?")[0]}`;
  console.error(`${route} failed:`, error);
  return { status: 500, json: { message: `${route} failed: ${error instanceof Error ? error.message : error}` } };
}

function routeFinder(routes: Routes) {
  const exact = new Map(Object.entries(routes));
  const below = Object.entries(routes)
    .filter(([name]) => name.endsWith("/*"))
    .map(([name, route]) => ({ start: name.slice(0, -1), route }))
    .sort((a, b) => b.start.length - a.start.length);
  return (method: string, path: string) => {
    const name = `${method} ${path}`;
    return exact.get(name) ?? below.find(({ start }) => name.startsWith(start))?.route;
  };
}

/**
 * Allows requests from the page, which has another origin. "*" would not be enough, because it doesn't allow the
 * Authorization header.
 */
function allowOrigin(request: IncomingMessage, response: ServerResponse) {
  response.setHeader("access-control-allow-origin", request.headers.origin ?? "*");
  response.setHeader("access-control-expose-headers", "*");
  response.setHeader("vary", "Origin");
  if (request.method !== "OPTIONS") return;
  response.setHeader("access-control-allow-methods", "GET, HEAD, POST, PUT, PATCH, DELETE");
  response.setHeader(
    "access-control-allow-headers",
    request.headers["access-control-request-headers"] ?? "authorization, x-api-key, content-type",
  );
  response.setHeader("access-control-allow-private-network", "true");
  response.setHeader("access-control-max-age", "600");
}

/** Gives a route access to the request. The body is also noted in `call` when it is read. */
function readRequest(request: IncomingMessage, call: ReceivedCall): PlatformRequest {
  let body: Promise<Buffer> | undefined;
  const bytes = () => {
    body ??= readBody(request);
    return body;
  };
  const { method = "GET", headers } = request;
  const address = `http://${headers.host ?? "localhost"}${request.url}`;
  if (!URL.canParse(address)) throw new RequestError(400, "The request's address is malformed");
  const url = new URL(address);
  call.query = Object.fromEntries(url.searchParams);
  return {
    method,
    headers,
    url,
    bytes,
    async json() {
      const record = parseRecord((await bytes()).toString("utf8"));
      call.body = record;
      return record;
    },
    form: async () => Object.fromEntries(new URLSearchParams((await bytes()).toString("utf8"))),
  };
}

async function readBody(request: IncomingMessage) {
  const refuse = () => {
    throw new RequestError(413, `The body is larger than ${largestBodyBytes} bytes`);
  };
  if (Number(request.headers["content-length"] ?? 0) > largestBodyBytes) refuse();
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += part.length;
    if (size > largestBodyBytes) refuse();
    parts.push(part);
  }
  return Buffer.concat(parts);
}

function send(response: ServerResponse, reply: PlatformReply) {
  if (response.headersSent || response.destroyed) return;
  const [contentType, body] = bodyOf(reply);
  const headers = { ...(contentType && { "content-type": contentType }), ...reply.headers };
  if (reply.redirect)
    return void response.writeHead(reply.status ?? 302, { location: reply.redirect, ...headers }).end();
  response.writeHead(reply.status ?? 200, headers).end(body);
}

function bodyOf({ json, html, text, bytes }: PlatformReply): [string?, (string | Buffer)?] {
  if (json !== undefined) return ["application/json", JSON.stringify(json)];
  if (html !== undefined) return ["text/html; charset=utf-8", html];
  if (text !== undefined) return ["text/plain; charset=utf-8", text];
  return bytes ? ["application/octet-stream", bytes] : [];
}
