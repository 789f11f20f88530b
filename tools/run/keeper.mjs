import { readdirSync, readFileSync, rmSync } from "node:fs";
import { setTimeout } from "node:timers/promises";

/*
 * Ends every process of a run when the run's own process has gone, whichever way it went: its end of our standard input
 * closes then. The processes of a run are known by a mark in their environment, which their children inherit.
 */
const [, , folder, ...leftovers] = process.argv;
const mark = `VELQUORA_RUN=${folder}`;

/** Programs that lose these abort instead of ending in good order. */
const isService = (id) => /^(Xvfb|dbus-daemon|gnome-keyring)/.test(readFileSync(`/proc/${id}/comm`, "latin1"));

function processesOfRun({ services }) {
  return readdirSync("/proc").filter((id) => {
    try {
      const isOurs = /^\d+$/.test(id) && readFileSync(`/proc/${id}/environ`, "latin1").split("\0").includes(mark);
      return isOurs && isService(id) === services;
    } catch {
      // It has ended meanwhile, or is somebody else's.
      return false;
    }
  });
}

function signal(processes, name) {
  for (const id of processes) {
    try {
      process.kill(Number(id), name);
    } catch {
      // It has ended meanwhile.
    }
  }
}

// The run's process may be ended together with its group; what it leaves must still be cleared away.
for (const name of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(name, () => {});

process.stdin.resume().on("close", async () => {
  signal(processesOfRun({ services: false }), "SIGTERM");
  for (let waitedMs = 0; waitedMs < 4000 && processesOfRun({ services: false }).length > 0; waitedMs += 50) {
    await setTimeout(50);
  }
  signal(processesOfRun({ services: false }), "SIGKILL");
  signal(processesOfRun({ services: true }), "SIGKILL");
  for (const leftover of leftovers) rmSync(leftover, { recursive: true, force: true });
  process.exit();
});
