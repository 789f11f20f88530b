import type { IncomingMessage, ServerResponse } from "node:http";
import type { Duplex } from "node:stream";
import { Server as TransportServer } from "engine.io";
import { Server } from "socket.io";

interface Visitor {
  id: string;
  username: string;
}

const path = "/socket.io/";

/** Who is in which workspace, for as long as their connection lasts. */
export function createPresence() {
  const server = new Server();
  // The port is shared with other sockets, so the transport gets its requests from us and not from an http server.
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
