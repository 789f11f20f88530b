import { spawn } from "node:child_process";
import { once } from "node:events";
import type { Readable } from "node:stream";

const openboxSettings = new URL("openbox.xml", import.meta.url).pathname;

/** A display of the run's own, which nobody sees, with a window manager. Gives its name. */
export async function startDisplay(env: NodeJS.ProcessEnv): Promise<string> {
  const server = spawn("Xvfb", ["-displayfd", "3", "-screen", "0", "1280x800x24", "-nolisten", "tcp"], {
    env,
    stdio: ["ignore", "ignore", "ignore", "pipe"],
    // Ctrl-C in a terminal is for the program first.
    detached: true,
  });
  const [number] = await Promise.race([
    once(server.stdio[3] as Readable, "data"),
    once(server, "exit").then(() => Promise.reject(new Error("Xvfb found no free display"))),
  ]);
  const display = `:${String(number).trim()}`;
  // Without a window manager nothing can be maximised.
  spawn("openbox", ["--config-file", openboxSettings], { env: { ...env, DISPLAY: display }, stdio: "ignore" });
  return display;
}
