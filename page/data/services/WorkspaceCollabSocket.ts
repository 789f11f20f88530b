import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { io, type Socket } from "socket.io-client";

export interface PresentUser {
  /** One for each connection. */
  id: string;
  username?: string;
}

export type CollabEvent =
  | { event: "init"; msg: { users: PresentUser[] } }
  | { event: "user-joined" | "user-left"; msg: PresentUser }
  | { event: "connect_error"; msg: string };

let socket: Socket | undefined;

/** Call `leaveWorkspace` first: a connection that is only replaced lives on, and the user is there twice. */
function joinWorkspace(room?: string, username?: string) {
  console.log("Connecting socket...");
  socket = io(String(EnvironmentConfig.WORKSPACE_COLLAB));
  if (room) socket.emit("join", { room, username });
}

function leaveWorkspace(_room?: string, _username?: string) {
  console.log("Disconnecting socket...");
  socket?.disconnect();
  socket = undefined;
}

/** Answers true when there is no connection to listen to. */
function listenToNotifications(callback: (error: null, event: CollabEvent) => void) {
  if (!socket) return true;
  for (const event of ["init", "user-joined", "user-left"] as const) {
    socket.on(event, (msg) => callback(null, { event, msg }));
  }
  socket.on("connect_error", (failure) =>
    callback(null, { event: "connect_error", msg: `Connection error${failure}` }),
  );
}

export const WorkspaceCollabSocket = { joinWorkspace, leaveWorkspace, listenToNotifications };
