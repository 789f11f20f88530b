import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { servePageSources } from "./servePageSources";
import { startRun } from "./startRun";

const runFolder = join(import.meta.dirname, "../../.run/page");

/** Finds the page that a running `npm run platform` serves. If there is none, this starts a temporary run. */
export async function findPage() {
  const recordFile = join(runFolder, "running.json");
  const running = existsSync(recordFile) ? JSON.parse(readFileSync(recordFile, "utf8")) : undefined;
  if (running && isAlive(running.pid)) {
    return { origin: running.address as string, folder: runFolder, stop: async () => {} };
  }
  const run = await startRun({ name: `page-${process.pid}`, isTemporary: true, needsBuiltPage: false });
  return { origin: await servePageSources(run, { isSecure: true }), folder: run.folder, stop: run.stop };
}

function isAlive(pid: number) {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}
