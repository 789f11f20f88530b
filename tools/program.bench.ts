import { spawn } from "node:child_process";
import { once } from "node:events";
import { cpSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { text } from "node:stream/consumers";
import { gzipSync } from "node:zlib";
import { findElectron } from "./run/findElectron";
import { type Run, startRun } from "./run/startRun";

/** Measures how long people wait for the program's first paint, compared with an empty page. */
export default async function measureProgram() {
  const run = await startRun({ name: `bench-${process.pid}`, isTemporary: true, hasOwnDisplay: true });
  try {
    const [program = "", ...switches] = run.programArguments;
    const emptyProgram = join(run.folder, "empty");
    cpSync(program, emptyProgram, { recursive: true });
    writeFileSync(join(emptyProgram, "dist/index.html"), "<!doctype html><title>Empty</title><p>Nothing</p>");

    const times: [number[], number[]] = [[], []];
    // The two take turns, so that a busy machine slows both alike.
    for (let round = 0; round < 7; round += 1) {
      times[0].push((await openWindow(run, [emptyProgram, ...switches])).firstPaintMs);
      times[1].push((await openWindow(run, run.programArguments)).firstPaintMs);
    }
    const [empty, whole] = times.map((values) => values.sort((a, b) => a - b)[3]) as [number, number];
    const { scripts } = await openWindow(run, run.programArguments);
    const sizes = scripts.map((path) => gzipSync(readFileSync(join(program, "dist", path))).length);
    return [
      { name: "First paint of an empty page", value: empty, unit: "ms" },
      { name: "First paint of the program", value: whole, unit: "ms", ratio: whole / empty },
      { name: "Compressed script until then", value: sizes.reduce((a, b) => a + b, 0) / 1000, unit: "kB" },
    ];
  } finally {
    await run.stop();
  }
}

/** Runs in the desktop process before the program's own script. */
const observer = `
  const { app } = require("electron");
  app.on("browser-window-created", (_event, window) => {
    const createdAt = performance.now();
    window.once("ready-to-show", async () => {
      const firstPaintMs = performance.now() - createdAt;
      const scripts = await window.webContents.executeJavaScript(\`
        const paintedAt = performance.getEntriesByType("paint")[0].startTime;
        performance.getEntriesByType("resource")
          .filter(({ name, responseEnd }) => name.endsWith(".js") && responseEnd <= paintedAt)
          .map(({ name }) => new URL(name).pathname)\`);
      console.log("\\n" + JSON.stringify({ firstPaintMs, scripts }));
      app.quit();
    });
  });
`;

async function openWindow({ folder, env }: Run, words: string[]): Promise<{ firstPaintMs: number; scripts: string[] }> {
  const observerFile = join(folder, "observer.cjs");
  writeFileSync(observerFile, observer);
  const program = spawn(findElectron(), ["-r", observerFile, ...words], { env, stdio: ["ignore", "pipe", "ignore"] });
  const [output] = await Promise.all([text(program.stdout), once(program, "exit")]);
  return JSON.parse(output.split("\n").find((line) => line.startsWith('{"firstPaintMs"')) ?? "");
}
