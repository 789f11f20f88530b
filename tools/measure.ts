import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import react from "@vitejs/plugin-react";
import { chromium, type Page } from "playwright-core";
import { build } from "vite";
import { findChromium, quietSwitches } from "./chromium";

export const median = (values: readonly number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN;

/** Measures how many milliseconds the page works (script, layout, paint) until the returned function is called. */
export async function workOf(page: Page) {
  const session = await page.context().newCDPSession(page);
  // Counts the page's processor time, so that other programs don't matter.
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  const read = async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    return (metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN) * 1000;
  };
  const start = await read();
  return async () => {
    const end = await read();
    await session.detach();
    return end - start;
  };
}

/** Measures two cases in turns, so that a busy machine slows both alike. Returns their medians. */
export async function inTurns(first: () => Promise<number>, second: () => Promise<number>, rounds = 7) {
  const results: [number[], number[]] = [[], []];
  for (let round = 0; round < rounds; round += 1) {
    results[0].push(await first());
    results[1].push(await second());
  }
  return results.map(median) as [number, number];
}

/** Builds the page in a folder of samples. It isn't minified, so that errors show the functions' names. */
export const buildSamples = (samplesFolder: string, outDir: string, input = "index.html") =>
  build({
    configFile: false,
    logLevel: "error",
    root: samplesFolder,
    publicDir: join(import.meta.dirname, "../page/public"),
    plugins: [react()],
    resolve: { tsconfigPaths: true, dedupe: ["react", "react-dom", "yjs", "slate"] },
    build: { outDir, emptyOutDir: true, minify: false, rolldownOptions: { input } },
  });

/** Opens a folder's `bench.html` in a browser, to measure components without the rest of the page. */
export async function openSamples(samplesFolder: string) {
  const folder = mkdtempSync(join(tmpdir(), "samples-"));
  await buildSamples(samplesFolder, folder, "bench.html");
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  const page = await browser.newPage({ viewport: { width: 1280, height: 800 } });
  await page.route("**/*", (route) => route.fulfill({ path: join(folder, new URL(route.request().url()).pathname) }));
  await page.goto("http://localhost/bench.html");
  await page.waitForFunction("window.bench");
  async function close() {
    await browser.close();
    rmSync(folder, { recursive: true, force: true });
  }
  return { page, close };
}
