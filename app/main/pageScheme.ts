import { readFile } from "node:fs/promises";
import { extname, join, sep } from "node:path";

export const pageScheme = "app";
export const programPage = `${pageScheme}://velquora/`;

const contentTypes: Record<string, string> = {
  ".css": "text/css",
  ".gif": "image/gif",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".jpg": "image/jpeg",
  ".js": "text/javascript",
  ".json": "application/json",
  ".map": "application/json",
  ".mjs": "text/javascript",
  ".mp3": "audio/mpeg",
  ".mp4": "video/mp4",
  ".pdf": "application/pdf",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ttf": "font/ttf",
  ".txt": "text/plain; charset=utf-8",
  ".wasm": "application/wasm",
  ".webp": "image/webp",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
};

const thisMachine = "http://localhost:* http://127.0.0.1:* ws://localhost:* ws://127.0.0.1:*";

/** The page shows foreign content and can ask for tokens, so only its own scripts may run in it. */
const pagePolicy = [
  "default-src 'none'",
  "script-src 'self' 'wasm-unsafe-eval'",
  "worker-src 'self' blob:",
  "style-src 'self' 'unsafe-inline'",
  "font-src 'self' data:",
  "img-src 'self' https: blob: data:",
  "media-src 'self' https: blob: data:",
  `connect-src 'self' https: wss: blob: data: ${thisMachine}`,
  "frame-src 'self' https: blob:",
  "base-uri 'self'",
  "form-action 'none'",
].join("; ");

/** The document in which the page shows HTML from agents. Its scripts may run, but without an origin and the bridge. */
export const previewPath = "/preview.html";
export const previewPolicy =
  "sandbox allow-scripts allow-forms allow-modals allow-popups allow-pointer-lock allow-downloads";

/** Serves the page's files. All other addresses belong to screens, so they return the document. */
export function servePage(folder: string): (request: Request) => Promise<Response> {
  async function read(path: string): Promise<Buffer<ArrayBuffer> | undefined> {
    try {
      const file = join(folder, decodeURIComponent(path));
      return file.startsWith(folder + sep) ? await readFile(file) : undefined;
    } catch {
      return undefined;
    }
  }

  return async ({ url }) => {
    const { pathname } = new URL(url);
    const type = contentTypes[extname(pathname)];
    const file = await read(pathname);
    // Returning the document in place of a missing script would only hide the mistake.
    if (!file && type) return new Response(null, { status: 404 });
    const headers = {
      "Content-Type": file ? (type ?? "application/octet-stream") : contentTypes[".html"],
      "Content-Security-Policy": pathname === previewPath ? previewPolicy : pagePolicy,
      "X-Content-Type-Options": "nosniff",
    };
    return new Response(file ?? (await read("/index.html")), { headers });
  };
}
