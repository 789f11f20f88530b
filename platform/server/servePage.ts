import { readFile } from "node:fs/promises";
import { extname, join, normalize } from "node:path";
import { type PlatformReply, RequestError, type Route } from "../http";

const contentTypes: Record<string, string> = {
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json",
  ".mjs": "text/javascript; charset=utf-8",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ttf": "font/ttf",
  ".wasm": "application/wasm",
  ".webm": "video/webm",
  ".webp": "image/webp",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
};

/**
 * This document runs pages that agents have written. It never has the page's origin, whose storage holds the tokens.
 */
const previewPath = "/preview.html";
const previewHeaders = {
  "content-security-policy":
    "sandbox allow-scripts allow-forms allow-modals allow-popups allow-pointer-lock allow-downloads",
};

/** Serves the built page with the settings of this run. Addresses that name no file belong to the page's own routes. */
export function servePage(pageFolder: string | undefined, pageSettings: unknown): Route {
  const settingsScript = `globalThis.velquoraSettings = ${JSON.stringify(pageSettings)};\n`;

  return async ({ method, url }) => {
    const path = decodePath(url.pathname);
    if (!pageFolder || (method !== "GET" && method !== "HEAD")) {
      throw new RequestError(404, `The platform has no ${method} ${path}`);
    }
    if (path === "/settings.js") return file(".js", Buffer.from(settingsScript));
    const extension = extname(path).toLowerCase();
    if (!(extension in contentTypes)) return file(".html", await read(pageFolder, "/index.html"));
    const reply = file(extension, await read(pageFolder, path));
    return path === previewPath ? { ...reply, headers: { ...reply.headers, ...previewHeaders } } : reply;
  };
}

const file = (extension: string, bytes: Buffer): PlatformReply => ({
  bytes,
  headers: { "content-type": contentTypes[extension] ?? "", "cache-control": "no-cache" },
});

function decodePath(pathname: string) {
  try {
    return decodeURIComponent(pathname);
  } catch {
    throw new RequestError(400, "The request's address is malformed");
  }
}

async function read(pageFolder: string, path: string) {
  try {
    // The path is normalised first, so that ".." can't lead out of the folder.
    return await readFile(join(pageFolder, normalize(`/${path}`)));
  } catch {
    throw new RequestError(404, `The page has no file ${path}`);
  }
}
