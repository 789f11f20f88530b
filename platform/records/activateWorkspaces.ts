import { randomBytes, randomUUID } from "node:crypto";
import type { PlatformContext } from "../context";

const preparationMs = 3000;
const yearMs = 365 * 24 * 60 * 60 * 1000;

/** The key by which a workspace's programs and its AI requests show who they are. */
export const newWorkspaceKey = () => ({
  workspaceToken: randomBytes(20).toString("hex"),
  workspaceTokenID: randomUUID(),
});

type Context = Pick<PlatformContext, "records" | "control" | "work">;

/** Gives a new workspace its key and opens it some seconds after it was made. */
export function activateWorkspaces({ records, control, work }: Context) {
  async function activate(id: string) {
    await work.pause(preparationMs);
    await control.meet("workspace.activate");
    if (!records.get("Workspace", id)) return;
    const activeUntil = new Date(Date.now() + yearMs).toISOString();
    await records.update("Workspace", id, { ...newWorkspaceKey(), activeUntil });
  }
  // Whatever stops it, the workspace stays closed, and the next start tries again.
  const begin = (id: string) => void activate(id).catch(() => undefined);

  for (const { id, workspaceToken } of records.list("Workspace")) if (!workspaceToken) begin(id);
  records.subscribe("Workspace", ({ kind, record }) => {
    if (kind === "create" && !record.workspaceToken) begin(record.id);
  });
}
