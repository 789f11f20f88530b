import { randomBytes, randomUUID } from "node:crypto";
import type { PlatformContext } from "../context";

const preparationMs = 3000;
const yearMs = 365 * 24 * 60 * 60 * 1000;

/** Makes the key with which a workspace's programs and AI requests identify themselves. */
export const newWorkspaceKey = () => ({
  workspaceToken: randomBytes(20).toString("hex"),
  workspaceTokenID: randomUUID(),
});

type Context = Pick<PlatformContext, "records" | "control" | "work">;

/** Gives each new workspace its key and opens it some seconds after it was created. */
export function activateWorkspaces({ records, control, work }: Context) {
  async function activate(id: string) {
    await work.pause(preparationMs);
    await control.meet("workspace.activate");
    if (!records.get("Workspace", id)) return;
    const activeUntil = new Date(Date.now() + yearMs).toISOString();
    await records.update("Workspace", id, { ...newWorkspaceKey(), activeUntil });
  }
  // After a failure the workspace stays closed, and the next start of the platform tries again.
  const begin = (id: string) => void activate(id).catch(() => undefined);

  for (const { id, workspaceToken } of records.list("Workspace")) if (!workspaceToken) begin(id);
  records.subscribe("Workspace", ({ kind, record }) => {
    if (kind === "create" && !record.workspaceToken) begin(record.id);
  });
}
