import { createHash } from "node:crypto";
import { once } from "node:events";
import { rmSync } from "node:fs";
import { connect, createServer } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";

const root = new URL("..", import.meta.url).pathname;

/** An address that only one process can listen at, and that is free again when its process ends, however it ends. */
function addressOf(name) {
  const id = `velquora-${createHash("sha256").update(`${root}\n${name}`).digest("hex").slice(0, 24)}`;
  if (process.platform === "win32") return `\\\\.\\pipe\\${id}`;
  return process.platform === "linux" ? `\0${id}` : join(tmpdir(), id);
}

/**
 * Takes a lock of this folder's tools. Gives the function that releases it, or undefined when another process holds it.
 * Plain Node: the preparation needs it before any package is there.
 */
export function tryLock(name) {
  const waiting = new Set();
  const server = createServer((socket) => waiting.add(socket.on("error", () => {})));
  // The refusal is known at once, by `listening`; the event only repeats it.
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

/** The holder never answers, so the connection lasts as long as its lock. */
async function holderGone(address) {
  const socket = connect(address).resume();
  try {
    await once(socket, "close");
  } catch (error) {
    // A file that a killed process left behind, where the system has no better addresses.
    if (error.code === "ECONNREFUSED" && !address.startsWith("\0")) rmSync(address, { force: true });
  }
}
