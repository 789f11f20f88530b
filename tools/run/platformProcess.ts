import { spawn } from "node:child_process";
import { once } from "node:events";
import { createWriteStream, readFileSync } from "node:fs";
import { join, relative } from "node:path";
import { createInterface } from "node:readline";
import type { Platform } from "@platform/startPlatform";

const root = join(import.meta.dirname, "../..");

export type PlatformAddresses = Omit<Platform, "close">;

/** Starts the stand-in for the hosted platform, with its data in the run folder. Resolves when it is ready. */
export async function startPlatformProcess(
  folder: string,
  env: NodeJS.ProcessEnv,
  pageFolder: string,
): Promise<PlatformAddresses> {
  const logFile = join(folder, "platform.log");
  const words = ["--data", join(folder, "platform"), "--page", pageFolder];
  const platform = spawn(process.execPath, ["--import", "tsx", join(root, "platform/main.ts"), ...words], {
    cwd: root,
    env,
    stdio: ["ignore", "pipe", "pipe"],
  });
  platform.stderr.pipe(createWriteStream(logFile));
  const [line] = await Promise.race([
    once(createInterface(platform.stdout), "line"),
    once(platform, "exit").then(() => Promise.reject(new Error(`The platform ended:\n${readFileSync(logFile)}`))),
  ]);
  platform.once("exit", (status) => {
    if (status === 0) return;
    const lastWords = `Its last words are in ${relative(process.cwd(), logFile)}`;
    console.error(`The platform has ended by a fault. Please stop Velquora and start it again. ${lastWords}`);
  });
  return JSON.parse(line);
}
