import { spawn } from "node:child_process";
import { once } from "node:events";
import { dirname, join } from "node:path";

/**
 * Starts the keeper, which ends all processes of a run when this process ends. Returns a function that does so earlier.
 * The folder of a temporary run is removed then.
 */
export function startKeeper(folder: string, env: NodeJS.ProcessEnv, isTemporary: boolean): () => Promise<void> {
  const leftovers = [dirname(env.XDG_RUNTIME_DIR ?? ""), ...(isTemporary ? [folder] : [])];
  const keeper = spawn(process.execPath, [join(import.meta.dirname, "keeper.mjs"), folder, ...leftovers], {
    stdio: ["pipe", "ignore", "inherit"],
    detached: true,
  });
  return async () => {
    if (keeper.exitCode !== null) return;
    keeper.stdin?.end();
    await once(keeper, "exit");
  };
}
