import { createServer as createHttpServer, type IncomingMessage, type ServerResponse } from "node:http";
import { createServer as createHttpsServer } from "node:https";
import { type AddressInfo, createServer, type Server, type Socket } from "node:net";
import type { Duplex } from "node:stream";

interface Handlers {
  request(request: IncomingMessage, response: ServerResponse): void;
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void;
}

const firstByteOfTls = 22;

/**
 * Answers http and https on the same port, for programs of this machine only. The handlers may need to know the port,
 * so they follow once it is taken; who asks before that waits.
 */
export async function listenOnOnePort(port: number, certificate: { key: string; cert: string }) {
  let serve: (handlers: Handlers) => void = () => undefined;
  const handlers = new Promise<Handlers>((resolve) => {
    serve = resolve;
  });
  // Clients end idle connections themselves. One that the platform ended might just be taking a request.
  const keepAliveTimeout = 0;
  const servers = [
    createHttpServer({ keepAliveTimeout }),
    createHttpsServer({ ...certificate, keepAliveTimeout }),
  ] as const;
  for (const server of servers) {
    server.on("request", async (request, response) => (await handlers).request(request, response));
    server.on("upgrade", async (request, socket, head) => (await handlers).upgrade(request, socket, head));
  }

  const [plain, secure] = servers;
  const sockets = new Set<Socket>();
  const server = createServer({ noDelay: true }, (socket) => {
    sockets.add(socket);
    socket.on("close", () => sockets.delete(socket));
    // Clients go away at any moment; an unheard error would end the process.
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
    async close() {
      const closed = new Promise((resolve) => server.close(resolve));
      for (const socket of sockets) socket.destroy();
      await closed;
    },
  };
}

const listen = (server: Server, port: number) =>
  new Promise<void>((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", resolve);
  });
