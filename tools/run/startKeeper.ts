import { spawn } from "node:child_process";
import { once } from "node:events";
import { dirname, join } from "node:path";

/**
 * Watches over a run's processes, which carry the folder in their environment. Gives the function that ends them all; if
 * this process goes without calling it, they end too. The folder is removed then, unless a later start needs it.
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
