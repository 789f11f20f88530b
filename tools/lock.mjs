import { createHash } from "node:crypto";
import { once } from "node:events";
import { rmSync } from "node:fs";
import { connect, createServer } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

/** A path, because Vitest and Node write some signs of an address, such as "[", in two ways. */
const root = fileURLToPath(new URL("..", import.meta.url));

/** An address at which only one process can listen. It is free again when this process ends, even by a crash. */
function addressOf(name) {
  const id = `velquora-${createHash("sha256").update(`${root}\n${name}`).digest("hex").slice(0, 24)}`;
  if (process.platform === "win32") return `\\\\.\\pipe\\${id}`;
  return process.platform === "linux" ? `\0${id}` : join(tmpdir(), id);
}

/**
 * Takes a lock for the tools of this project folder. Returns the function that releases it, or undefined when another
 * process holds it. This file is plain JavaScript, because it is needed before the packages are installed.
 */
export function tryLock(name) {
  const waiting = new Set();
  const server = createServer((socket) => waiting.add(socket.on("error", () => {})));
  // `listening` tells at once whether the address was free, so the event isn't needed.
  server.on("error", () => {}).listen(addressOf(name));
  if (!server.listening) return undefined;
  server.unref();
  return () => {
    server.close();
    for (const socket of waiting) socket.destroy();
  };
}

/** Waits for the lock, runs the task and releases the lock. */
export async function withLock(name, task) {
  for (;;) {
    const release = tryLock(name);
    if (release) {
      try {
        return await task();
      } finally {
        release();
      }
    }
    await holderGone(addressOf(name));
  }
}

/** Waits until the lock is released. Its holder never answers, but closes the connection when it releases the lock. */
async function holderGone(address) {
  const socket = connect(address).resume();
  try {
    await once(socket, "close");
  } catch (error) {
    // On macOS the address is a file, which remains when its process is killed.
    if (error.code === "ECONNREFUSED" && !address.startsWith("\0")) rmSync(address, { force: true });
  }
}
