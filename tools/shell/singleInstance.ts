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

/** The first process that uses a user data folder gets the lock. It is told of all later starts. */
export function lockInstance(additionalData: unknown, onSecondStart: (start: SecondStart) => void): InstanceLock {
  // An abstract socket address, which is free again as soon as its process ends, even by a crash.
  const address = `\0velquora-shell-${createHash("sha256").update(getPath("userData")).digest("hex")}`;
  const server = createServer({ allowHalfOpen: true }, async (socket) => {
    const start = JSON.parse(await text(socket));
    socket.end();
    onSecondStart(start);
  });
  // `listening` tells at once whether the address was free, so the event isn't needed.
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
