import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { findChromium, quietSwitches } from "@tools/chromium";
import react from "@vitejs/plugin-react";
import { chromium, type Page } from "playwright-core";
import { build } from "vite";
import type { Bench } from "./samples/benchPage";

declare const bench: Bench;

/** What a long chat costs more than a short one. */
export default async function measureMessages() {
  const folder = mkdtempSync(join(tmpdir(), "messages-"));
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

    const opening = await compare([20, 200], (count) => page.evaluate((count) => bench.open(count), count));
    const update = await compare([0, 200], (count) => updateCost(page, count));
    return [
      { name: "Opening 20 long messages", value: opening[0], unit: "ms" },
      { name: "Opening 200 long messages", value: opening[1], unit: "ms", ratio: opening[1] / opening[0] },
      { name: "Update of an answer in an empty chat", value: update[0], unit: "ms" },
      { name: "Update of an answer under 200 messages", value: update[1], unit: "ms", ratio: update[1] / update[0] },
    ];
  } finally {
    await browser.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

const updates = 60;

/** All work of the page for one update: script, layout, paint. */
async function updateCost(page: Page, count: number): Promise<number> {
  const session = await page.context().newCDPSession(page);
  // Processor time: other programs on the machine do not count.
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  const work = async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN;
  };
  const chat = await page.evaluateHandle((count) => bench.stream(count), count);
  const before = await work();
  await chat.evaluate(({ write }, updates) => write(updates), updates);
  const after = await work();
  await chat.evaluate(({ close }) => close());
  return ((after - before) * 1000) / updates;
}

/** The medians of two cases, measured in turns so that a busy machine slows both. */
async function compare(counts: [number, number], measure: (count: number) => Promise<number>) {
  const results: [number[], number[]] = [[], []];
  for (let round = 0; round < 7; round += 1) {
    results[0].push(await measure(counts[0]));
    results[1].push(await measure(counts[1]));
  }
  return results.map((values) => values.sort((a, b) => a - b)[3] as number) as [number, number];
}
