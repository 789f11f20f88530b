import { setTimeout as pause } from "node:timers/promises";
import type { PlatformContext } from "../../context";

const importMs = 2000;

/** The page notes each import in an `AppLog` and shows it as running until the platform says that it has ended. */
export function finishImports(
  { records }: PlatformContext,
  signal: AbortSignal,
  inBackground: (work: Promise<unknown>) => void,
) {
  async function finish(id: string) {
    await pause(importMs, undefined, { signal });
    if (records.get("AppLog", id)) await records.update("AppLog", id, { status: "completed" });
  }
  for (const { id } of records.list("AppLog", { status: "dispatched" })) inBackground(finish(id));
  return records.subscribe("AppLog", ({ kind, record }) => {
    if (kind === "create" && record.status === "dispatched") inBackground(finish(record.id));
  });
}
