import { randomBytes, randomUUID } from "node:crypto";
import { setTimeout as pause } from "node:timers/promises";
import type { Control } from "../control/Control";
import type { RecordStore } from "./RecordStore";

const yearMs = 365 * 24 * 60 * 60 * 1000;

/** The key by which a workspace's programs and its AI requests show who they are. */
export const newWorkspaceKey = () => ({
  workspaceToken: randomBytes(20).toString("hex"),
  workspaceTokenID: randomUUID(),
});

/** Gives a new workspace its key and opens it some seconds after it was made. Returns what ends that. */
export function activateWorkspaces(records: RecordStore, control: Control, preparationMs = 3000) {
  const ending = new AbortController();

  async function activate(id: string) {
    await pause(preparationMs, undefined, { signal: ending.signal });
    await control.meet("workspace.activate");
    if (!records.get("Workspace", id)) return;
    const activeUntil = new Date(Date.now() + yearMs).toISOString();
    await records.update("Workspace", id, { ...newWorkspaceKey(), activeUntil });
  }
  // Whatever stops it, the workspace stays closed, and the next start tries again.
  const begin = (id: string) => void activate(id).catch(() => undefined);

  for (const { id, workspaceToken } of records.list("Workspace")) if (!workspaceToken) begin(id);
  const unsubscribe = records.subscribe("Workspace", ({ kind, record }) => {
    if (kind === "create" && !record.workspaceToken) begin(record.id);
  });
  return () => {
    unsubscribe();
    ending.abort();
  };
}
