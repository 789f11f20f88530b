import { createServer as createHttpServer, type IncomingMessage, type ServerResponse } from "node:http";
import { createServer as createHttpsServer } from "node:https";
import { type AddressInfo, createServer, type Server, type Socket } from "node:net";
import type { Duplex } from "node:stream";

interface Handlers {
  request(request: IncomingMessage, response: ServerResponse): Promise<void>;
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void;
}

const firstByteOfTls = 22;

/**
 * Answers http and https on the same port, only for programs on this machine. The handlers may depend on the port, so
 * they are set once it is known. Earlier requests wait for them.
 */
export async function listenOnOnePort(port: number, certificate: { key: string; cert: string }) {
  let serve: (handlers: Handlers) => void = () => undefined;
  const handlers = new Promise<Handlers>((resolve) => {
    serve = resolve;
  });
  // Clients close idle connections themselves. If the platform closed one, a request might just be arriving on it.
  const keepAliveTimeout = 0;
  const servers = [
    createHttpServer({ keepAliveTimeout }),
    createHttpsServer({ ...certificate, keepAliveTimeout }),
  ] as const;
  const answers = new Set<Promise<void>>();
  for (const server of servers) {
    server.on("request", (request, response) => {
      const answer = handlers.then((ready) => ready.request(request, response));
      answers.add(answer);
      answer.finally(() => answers.delete(answer));
    });
    server.on("upgrade", async (request, socket, head) => (await handlers).upgrade(request, socket, head));
  }

  const [plain, secure] = servers;
  const sockets = new Set<Socket>();
  const server = createServer({ noDelay: true }, (socket) => {
    sockets.add(socket);
    socket.on("close", () => sockets.delete(socket));
    // A client may disconnect at any moment. Without a listener the error would end the process.
    socket.on("error", () => socket.destroy());
    socket.once("readable", () => {
      const firstBytes: Buffer | null = socket.read();
      if (!firstBytes) return void socket.destroy();
      socket.unshift(firstBytes);
      (firstBytes[0] === firstByteOfTls ? secure : plain).emit("connection", socket);
    });
  });

  await listen(server, port);
  return {
    port: (server.address() as AddressInfo).port,
    serve,
    /** Ends all connections. Afterwards no request is at work any more, so nothing else is stored. */
    async close() {
      const closed = new Promise((resolve) => server.close(resolve));
      for (const socket of sockets) socket.destroy();
      await closed;
      await Promise.allSettled(answers);
    },
  };
}

const listen = (server: Server, port: number) =>
  new Promise<void>((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", resolve);
  });
