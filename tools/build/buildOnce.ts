import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { withLock } from "../lock.mjs";

const root = join(import.meta.dirname, "../..");
const isOnlyForDevelopers = /\.(test|gallery|bench)\./;

/** Runs a build if its sources (files or folders) have changed. Several processes may call this at once. */
export async function buildOnce(name: string, sources: string[], build: () => Promise<unknown>): Promise<void> {
  const record = join(root, "build", `${name}.sources`);
  await withLock("build", async () => {
    const state = stateOf(["package-lock.json", ...sources]);
    if (existsSync(record) && readFileSync(record, "utf8") === state) return;
    await build();
    mkdirSync(join(root, "build"), { recursive: true });
    writeFileSync(record, state);
  });
}

function stateOf(sources: string[]): string {
  const hash = createHash("sha256");
  for (const source of sources) {
    for (const file of filesIn(join(root, source))) {
      // The file may be gone already, because editors write temporary files.
      const { mtimeMs = 0, size = 0 } = statSync(file, { throwIfNoEntry: false }) ?? {};
      hash.update(`${file} ${mtimeMs} ${size}\n`);
    }
  }
  return hash.digest("hex");
}

function filesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !isOnlyForDevelopers.test(entry.name))
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
}
