import { once } from "node:events";
import { connect } from "node:net";
import { io, type Socket } from "socket.io-client";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { startServices, type TestServices } from "./testing/startServices";

let platform: TestServices;
const sockets: Socket[] = [];
beforeAll(async () => {
  platform = await startServices();
});
afterAll(() => {
  for (const socket of sockets) socket.close();
  return platform.stopAndDelete();
});

/** Joins a workspace as the page does, and collects the events. */
function join(username: string, room: string, transports?: string[]) {
  const socket = io(platform.origin, { transports, forceNew: true });
  sockets.push(socket);
  const events: [string, unknown][] = [];
  socket.onAny((event, message) => events.push([event, message]));
  socket.emit("join", { room, username });
  return { socket, events };
}

it.each([["polling"], ["websocket"]])("tells who is in a workspace, over %s", async (transport) => {
  const room = `room-${transport}`;
  const mia = join("Mia", room, [transport]);
  await vi.waitFor(() => expect(mia.events).toEqual([["init", { users: [{ id: mia.socket.id, username: "Mia" }] }]]));
  const elsewhere = join("Noah", "another room");
  const ines = join("Ines", room);
  await vi.waitFor(() => expect(mia.events.at(-1)).toEqual(["user-joined", { id: ines.socket.id, username: "Ines" }]));
  await vi.waitFor(() =>
    expect(ines.events[0]).toMatchObject(["init", { users: [{ username: "Mia" }, { username: "Ines" }] }]),
  );

  const { id } = ines.socket;
  ines.socket.close();
  await vi.waitFor(() => expect(mia.events.at(-1)).toMatchObject(["user-left", { id }]));
  await vi.waitFor(() => expect(elsewhere.events).toHaveLength(1));
});

it.each(["/socket.io/?EIO=4&transport=websocket", "/sync"])("survives broken frames at %s", async (path) => {
  const { port } = new URL(platform.origin);
  const socket = connect(Number(port), "127.0.0.1");
  socket.write(
    `GET ${path} HTTP/1.1\r\nHost: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: ${"A".repeat(22)}==\r\n\r\n`,
  );
  await once(socket, "data");
  socket.write(Buffer.from([0xff, 0xff, 0xff, 0xff]));
  await once(socket, "close");
  expect((await fetch(`${platform.origin}/release-notes/latest.md`)).status).toBe(200);
});
