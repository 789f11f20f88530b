import type { IncomingHttpHeaders } from "node:http";

/** What a route of the stand-in gets to see of a request. */
export interface PlatformRequest {
  method: string;
  url: URL;
  headers: IncomingHttpHeaders;
  /** The whole body; a body over the limit is refused before a route sees it. */
  bytes(): Promise<Buffer>;
  /** The body as a JSON record. Anything else is refused with a 400 that says why. */
  json(): Promise<Record<string, unknown>>;
  /** The body as the fields of a form. */
  form(): Promise<Record<string, string>>;
}

export interface PlatformReply {
  status?: number;
  headers?: Record<string, string>;
  /** Exactly one of these is the body; a redirect has none. */
  json?: unknown;
  html?: string;
  text?: string;
  bytes?: Buffer;
  redirect?: string;
}

/** A route may throw a RequestError; any other error becomes a 500 that names the route. */
export type Route = (request: PlatformRequest) => PlatformReply | Promise<PlatformReply>;

/** By method and path, as in "GET /languages/getAvailableLanguages". A path that ends in "/*" covers all below it. */
export type Routes = Record<string, Route>;

/** An answer that tells the caller what is wrong with the request. */
export class RequestError extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** The JSON record that a body holds. Anything else is refused with the reason. */
export function parseRecord(text: string): Record<string, unknown> {
  let value: unknown;
  try {
    value = JSON.parse(text);
  } catch {
    throw new RequestError(400, text ? "The body is not JSON" : "The body is empty, JSON was expected");
  }
  if (typeof value === "object" && value !== null && !Array.isArray(value)) return value as Record<string, unknown>;
  throw new RequestError(400, "The body must be a JSON record");
}
