import { connect, createServer, type Socket } from "node:net";
import { pipeline } from "node:stream/promises";
import { setTimeout } from "node:timers/promises";

/** Opens a person's connection to a port of this machine. It can be slowed down, cut and kept closed. */
export async function openWire(targetPort: number) {
  const sockets = new Set<Socket>();
  const wire = { port: 0, longestDelayMs: 0, isDown: false, cut, close };

  async function* delayed(source: AsyncIterable<Buffer>) {
    for await (const data of source) {
      if (wire.longestDelayMs) await setTimeout(Math.random() * wire.longestDelayMs);
      yield data;
    }
  }

  const server = createServer((near) => {
    const far = connect(targetPort, "127.0.0.1");
    for (const socket of [near, far]) {
      sockets.add(socket.setNoDelay());
      socket.once("close", () => sockets.delete(socket));
    }
    // A connection that was cut is no error here.
    void Promise.allSettled([pipeline(near, delayed, far), pipeline(far, delayed, near)]);
    if (wire.isDown) cut();
  });

  function cut() {
    for (const socket of sockets) socket.destroy();
  }
  function close() {
    server.close();
    cut();
  }

  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const address = server.address();
  if (address && typeof address === "object") wire.port = address.port;
  return wire;
}
