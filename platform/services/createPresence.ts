import type { IncomingMessage, ServerResponse } from "node:http";
import type { Duplex } from "node:stream";
import { Server as TransportServer } from "engine.io";
import { Server } from "socket.io";

interface Visitor {
  id: string;
  username: string;
}

const path = "/socket.io/";

/** Tells who is in which workspace. People count as present while they are connected. */
export function createPresence() {
  const server = new Server();
  // The port has other sockets too, so we hand the requests to this server and it doesn't listen by itself.
  const transport = new TransportServer();
  server.bind(transport);

  server.on("connection", (socket) => {
    socket.on("join", (message: unknown) => {
      const { room, username } = (message ?? {}) as Record<string, unknown>;
      if (typeof room !== "string" || typeof username !== "string" || socket.data.username) return;
      const visitor: Visitor = { id: socket.id, username };
      socket.data = visitor;
      socket.join(room);
      const { sockets, adapter } = server.sockets;
      const present = [...(adapter.rooms.get(room) ?? [])].map((id) => sockets.get(id)?.data);
      socket.emit("init", { users: present });
      socket.to(room).emit("user-joined", visitor);
      socket.on("disconnect", () => server.to(room).emit("user-left", visitor));
    });
  });

  return {
    handleRequest(request: IncomingMessage, response: ServerResponse): boolean {
      if (!request.url?.startsWith(path)) return false;
      transport.handleRequest(request as never, response);
      return true;
    },
    handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean {
      if (!request.url?.startsWith(path)) return false;
      transport.handleUpgrade(request as never, socket, head);
      return true;
    },
    close: () => server.close(),
  };
}
