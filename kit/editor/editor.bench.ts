import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { findChromium, quietSwitches } from "@tools/chromium";
import react from "@vitejs/plugin-react";
import { chromium, type Page } from "playwright-core";
import { build } from "vite";
import type { Bench } from "./samples/benchPage";

declare const bench: Bench;

/** What a long document costs more than a short one. */
export default async function measureEditor() {
  const folder = mkdtempSync(join(tmpdir(), "editor-"));
  await build({
    configFile: false,
    logLevel: "error",
    root: join(import.meta.dirname, "samples"),
    publicDir: join(import.meta.dirname, "../../page/public"),
    plugins: [react()],
    resolve: { tsconfigPaths: true },
    build: { outDir: folder, emptyOutDir: true, rolldownOptions: { input: "bench.html" } },
  });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 800 } });
    await page.route("**/*", (route) => route.fulfill({ path: join(folder, new URL(route.request().url()).pathname) }));
    await page.goto("http://localhost/bench.html");
    await page.waitForFunction("window.bench");

    const opening = await compare([100, 2000], (count) => page.evaluate((count) => bench.open(count), count));
    const key = await compare([20, 2000], (count) => keyCost(page, count));
    return [
      { name: "Opening 100 blocks", value: opening[0], unit: "ms" },
      { name: "Opening 2,000 blocks", value: opening[1], unit: "ms", ratio: opening[1] / opening[0] },
      { name: "Key press in 20 blocks", value: key[0], unit: "ms" },
      { name: "Key press in 2,000 blocks", value: key[1], unit: "ms", ratio: key[1] / key[0] },
    ];
  } finally {
    await browser.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

const keys = 40;

/** All work of the page for one key press: script, layout, paint. */
async function keyCost(page: Page, blockCount: number): Promise<number> {
  const session = await page.context().newCDPSession(page);
  // Processor time: other programs on the machine do not count.
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  const work = async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN;
  };
  const editor = await page.evaluateHandle((count) => bench.show(count), blockCount);
  await page.locator(".qEditor p").nth(3).click();
  await page.keyboard.type("warm up");
  // What follows a pause in typing is no part of a key press.
  await page.waitForTimeout(1500);
  const before = await work();
  for (let key = 0; key < keys; key += 1) {
    await page.keyboard.press("a");
    await page.evaluate(() => new Promise((done) => requestAnimationFrame(done)));
  }
  const after = await work();
  await editor.evaluate(({ close }) => close());
  return ((after - before) * 1000) / keys;
}

/** The medians of two cases, measured in turns so that a busy machine slows both. */
async function compare(counts: [number, number], measure: (count: number) => Promise<number>) {
  const results: [number[], number[]] = [[], []];
  for (let round = 0; round < 5; round += 1) {
    results[0].push(await measure(counts[0]));
    results[1].push(await measure(counts[1]));
  }
  return results.map((values) => values.sort((a, b) => a - b)[2] as number) as [number, number];
}
