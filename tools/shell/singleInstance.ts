import { createHash } from "node:crypto";
import { connect, createServer } from "node:net";
import { text } from "node:stream/consumers";
import { getPath } from "./paths";

export interface SecondStart {
  argv: string[];
  workingDirectory: string;
  additionalData?: unknown;
}

export type InstanceLock = { isFirst: true; release(): void } | { isFirst: false; handedOver: Promise<void> };

/** The first process on a user data folder gets the lock, and hears of the starts that don't. */
export function lockInstance(additionalData: unknown, onSecondStart: (start: SecondStart) => void): InstanceLock {
  // A name outside the file system: it is free again when its process ends, however it ends.
  const address = `\0velquora-shell-${createHash("sha256").update(getPath("userData")).digest("hex")}`;
  const server = createServer({ allowHalfOpen: true }, async (socket) => {
    const start = JSON.parse(await text(socket));
    socket.end();
    onSecondStart(start);
  });
  // The refusal is known at once, by `listening`; the event only repeats it.
  server.on("error", () => {}).listen(address);
  server.unref();
  if (server.listening) return { isFirst: true, release: () => server.close() };

  const start: SecondStart = { argv: process.argv, workingDirectory: process.cwd(), additionalData };
  const handedOver = new Promise<void>((resolve) => {
    const socket = connect(address, () => socket.end(JSON.stringify(start)));
    socket.on("error", () => resolve()).on("close", () => resolve());
    socket.resume();
  });
  return { isFirst: false, handedOver };
}
