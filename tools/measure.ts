import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import react from "@vitejs/plugin-react";
import { chromium, type Page } from "playwright-core";
import { build } from "vite";
import { findChromium, quietSwitches } from "./chromium";

export const median = (values: readonly number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN;

/** Gives a function that tells once how many milliseconds the page has worked since: script, layout, paint. */
export async function workOf(page: Page) {
  const session = await page.context().newCDPSession(page);
  // Processor time: other programs on the machine do not count.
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

/** The medians of two cases, measured in turns so that a busy machine slows both. */
export async function inTurns(first: () => Promise<number>, second: () => Promise<number>, rounds = 7) {
  const results: [number[], number[]] = [[], []];
  for (let round = 0; round < rounds; round += 1) {
    results[0].push(await first());
    results[1].push(await second());
  }
  return results.map(median) as [number, number];
}

/** A folder's `bench.html` in a browser, with nothing of the page around it: the place to measure a component. */
export async function openSamples(samplesFolder: string) {
  const folder = mkdtempSync(join(tmpdir(), "samples-"));
  await build({
    configFile: false,
    logLevel: "error",
    root: samplesFolder,
    publicDir: join(import.meta.dirname, "../page/public"),
    plugins: [react()],
    resolve: { tsconfigPaths: true },
    build: { outDir: folder, emptyOutDir: true, rolldownOptions: { input: "bench.html" } },
  });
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
