import type { IncomingHttpHeaders } from "node:http";

/** A request as a route of the stand-in gets it. */
export interface PlatformRequest {
  method: string;
  url: URL;
  headers: IncomingHttpHeaders;
  /** The whole body. When it is too large, the request is refused before the route runs. */
  bytes(): Promise<Buffer>;
  /** The body as a JSON object. Anything else is refused with a 400 that gives the reason. */
  json(): Promise<Record<string, unknown>>;
  /** The body as the fields of a form. */
  form(): Promise<Record<string, string>>;
}

export interface PlatformReply {
  status?: number;
  headers?: Record<string, string>;
  /** The body is exactly one of the following fields. A redirect has none. */
  json?: unknown;
  html?: string;
  text?: string;
  bytes?: Buffer;
  redirect?: string;
}

/** Answers a request. It may throw a RequestError; any other error becomes a 500 that names the route. */
export type Route = (request: PlatformRequest) => PlatformReply | Promise<PlatformReply>;

/**
 * The routes by method and path, such as "GET /languages/getAvailableLanguages". A path that ends with "/*" covers
 * everything below it.
 */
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

/** Parses a body that must be a JSON object. Anything else is refused with the reason. */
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
