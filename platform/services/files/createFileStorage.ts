import { isUtf8 } from "node:buffer";
import { createHmac, randomBytes, randomUUID, timingSafeEqual } from "node:crypto";
import { createReadStream, createWriteStream, mkdirSync } from "node:fs";
import { readFile, rm, stat, writeFile } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { join } from "node:path";
import { pipeline } from "node:stream/promises";
import type { PlatformContext } from "../../context";
import { ToldAnswer } from "../../control/Control";
import { RequestError } from "../../http";
import { contentTypeOf } from "./contentTypes";
import { sampleFile } from "./sampleFiles";

interface StoredFile {
  key: string;
  contentType: string;
  size: number;
  /** The file's name on the disk. The platform makes it, so that no key can lead to another place. */
  nameOnDisk: string;
}

const path = "/storage/";
const addressLifetimeMs = 15 * 60 * 1000;

export type FileStorage = ReturnType<typeof createFileStorage>;

/**
 * An object storage that can only be used with signed addresses. Each allows one PUT or GET of one key for a short
 * time.
 */
export function createFileStorage({ dataFolder, secureOrigin, keyValueStore, control }: PlatformContext) {
  const files = keyValueStore<StoredFile>("files");
  const folder = join(dataFolder, "files");
  mkdirSync(folder, { recursive: true });
  const secret = randomBytes(32);

  const sign = (method: string, key: string, expires: string) =>
    createHmac("sha256", secret)
      .update(JSON.stringify([method, key, expires]))
      .digest("hex");

  function addressFor(method: "GET" | "PUT", key: string) {
    const expires = String(Date.now() + addressLifetimeMs);
    const query = new URLSearchParams({ expires, signature: sign(method, key, expires) });
    return `${secureOrigin}${path}${key.split("/").map(encodeURIComponent).join("/")}?${query}`;
  }

  /** Stores a new file under a key. Clients that are reading the old file can finish. */
  async function keep(key: string, contentType: string, nameOnDisk: string): Promise<StoredFile> {
    const { size } = await stat(join(folder, nameOnDisk));
    const file = { key, contentType, size, nameOnDisk };
    const replaced = files.get(key);
    await files.set(key, file);
    if (replaced) await rm(join(folder, replaced.nameOnDisk), { force: true });
    return file;
  }

  async function save(key: string, bytes: Buffer | string) {
    const nameOnDisk = randomUUID();
    await writeFile(join(folder, nameOnDisk), bytes);
    return keep(key, contentTypeOf(key), nameOnDisk);
  }

  const samplesInTheMaking = new Map<string, Promise<StoredFile>>();

  async function find(key: string): Promise<StoredFile | undefined> {
    const stored = files.get(key) ?? samplesInTheMaking.get(key);
    const sample = stored ? undefined : sampleFile(key);
    if (!sample) return stored;
    const making = save(key, sample);
    samplesInTheMaking.set(key, making);
    return making.finally(() => samplesInTheMaking.delete(key));
  }

  async function receive(key: string, request: IncomingMessage) {
    const nameOnDisk = randomUUID();
    try {
      await pipeline(request, createWriteStream(join(folder, nameOnDisk)));
      await keep(key, contentTypeOf(key, request.headers["content-type"]), nameOnDisk);
    } catch (error) {
      await rm(join(folder, nameOnDisk), { force: true });
      throw error;
    }
  }

  async function send(key: string, request: IncomingMessage, response: ServerResponse) {
    const file = await find(key);
    if (!file) throw new RequestError(404, `There is no file ${key}`);
    const range = readRange(request.headers.range, file.size);
    const { start, end } = range ?? { start: 0, end: file.size - 1 };
    response.writeHead(range ? 206 : 200, {
      "content-type": file.contentType,
      "content-length": end - start + 1,
      "accept-ranges": "bytes",
      ...(range && { "content-range": `bytes ${start}-${end}/${file.size}` }),
      // An uploaded page must not run scripts with this origin, because the client may be served from here too.
      ...(/html|xml/.test(file.contentType) && { "content-security-policy": "sandbox allow-scripts" }),
    });
    if (request.method === "HEAD" || file.size === 0) return void response.end();
    await pipeline(createReadStream(join(folder, file.nameOnDisk), { start, end }), response);
  }

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const { method = "GET", url = "" } = request;
    const { pathname, searchParams } = new URL(url, secureOrigin);
    const key = readKey(pathname);
    const expires = searchParams.get("expires") ?? "";
    const signature = Buffer.from(searchParams.get("signature") ?? "");
    const expected = Buffer.from(sign(method === "HEAD" ? "GET" : method, key, expires));
    if (signature.length !== expected.length || !timingSafeEqual(signature, expected)) {
      throw new RequestError(403, "The address is not signed for this request");
    }
    if (Number(expires) < Date.now()) throw new RequestError(403, "The address has expired");
    // Tests disturb uploads and downloads by these names, because the page makes up the keys.
    await control.meet(method === "PUT" ? "storage.upload" : "storage.download", () => key);
    if (method !== "PUT") return send(key, request, response);
    await receive(key, request);
    response.writeHead(200).end();
  }

  return {
    save,
    uploadAddress: (key: string) => addressFor("PUT", checkedKey(key)),

    /** Returns nothing when there is no file with this key. */
    async downloadAddress(key: string) {
      await control.meet(`address of ${key}`);
      return (await find(key)) && addressFor("GET", key);
    },

    /** Returns nothing when the file is missing or holds no text. */
    async readText(key: string) {
      const file = await find(key);
      const bytes = file && (await readFile(join(folder, file.nameOnDisk)));
      return bytes && isUtf8(bytes) ? bytes.toString() : undefined;
    },

    keysBelow: (folderKey: string) =>
      [...files.values()].map(({ key }) => key).filter((key) => key.startsWith(`${folderKey}/`)),

    handleRequest(request: IncomingMessage, response: ServerResponse): boolean {
      if (!request.url?.startsWith(path)) return false;
      answer(request, response).catch((error) => refuse(response, error));
      return true;
    },
  };
}

function refuse(response: ServerResponse, error: unknown) {
  // The client has disconnected or already has a part of the file, so it can't be told of the error.
  if (response.headersSent || response.destroyed) return void response.destroy();
  if (error instanceof ToldAnswer && !error.reply) return void response.destroy();
  // Browsers don't read the answer before they have sent the whole file.
  response.req.resume();
  const status = error instanceof ToldAnswer ? error.reply?.status : error instanceof RequestError ? error.status : 500;
  const message = error instanceof Error ? error.message : String(error);
  response.writeHead(status ?? 200, { "content-type": "application/json" }).end(JSON.stringify({ message }));
}

function readKey(pathname: string) {
  try {
    return decodeURIComponent(pathname.slice(path.length));
  } catch {
    throw new RequestError(400, "The address is malformed");
  }
}

/** Refuses "." and ".." in a key. Addresses drop them from their paths, so the key would stand for another file. */
function checkedKey(key: string) {
  if (key.split("/").some((step) => ["", ".", ".."].includes(step))) {
    throw new RequestError(400, `"${key}" cannot be the name of a file`);
  }
  return key;
}

/**
 * Reads a range, because players of audio and video ask for parts of a file. When it makes no sense, the whole file is
 * sent.
 */
function readRange(header: string | undefined, size: number) {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(header ?? "") ?? [];
  if (!first && !last) return undefined;
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  return start <= end ? { start, end } : undefined;
}
