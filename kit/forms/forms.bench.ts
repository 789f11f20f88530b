import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { findChromium, quietSwitches } from "@tools/chromium";
import react from "@vitejs/plugin-react";
import { type Browser, chromium } from "playwright-core";
import { build } from "vite";

/** Compares the work for a key press in a long and in a short form. */
export default async function measureForms() {
  const folder = mkdtempSync(join(tmpdir(), "forms-"));
  await build({
    configFile: false,
    logLevel: "error",
    root: join(import.meta.dirname, "samples"),
    publicDir: false,
    plugins: [react()],
    resolve: { tsconfigPaths: true },
    build: { outDir: folder, emptyOutDir: true, rolldownOptions: { input: "bench.html" } },
  });
  const browser = await chromium.launch({ executablePath: findChromium(), args: quietSwitches });
  try {
    const short = await openForm(browser, folder, 5);
    const long = await openForm(browser, folder, 150);
    const costs: [number[], number[]] = [[], []];
    // The two take turns, so that a busy machine slows both.
    for (let round = 0; round < 9; round += 1) {
      costs[0].push(await short());
      costs[1].push(await long());
    }
    const [shortCost, longCost] = costs.map((values) => values.sort((a, b) => a - b)[4]) as [number, number];
    return [
      { name: "Key press in a form of 5 fields", value: shortCost, unit: "ms" },
      { name: "Key press in a form of 150 fields", value: longCost, unit: "ms", ratio: longCost / shortCost },
    ];
  } finally {
    await browser.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

const keys = "a reasonable sentence that someone types";

/**
 * Opens a form. The returned function types and resolves to the page's work for one key: scripts, checks, layout and
 * painting.
 */
async function openForm(browser: Browser, folder: string, fieldCount: number): Promise<() => Promise<number>> {
  const page = await browser.newPage({ viewport: { width: 1280, height: 800 } });
  await page.route("**/*", (route) => route.fulfill({ path: join(folder, new URL(route.request().url()).pathname) }));
  await page.goto(`http://localhost/bench.html?fields=${fieldCount}`);
  const session = await page.context().newCDPSession(page);
  await session.send("Performance.enable");
  const work = async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN;
  };
  return async () => {
    await page.bringToFront();
    await page.locator("input").nth(1).fill("");
    const before = await work();
    // The delay gives each key a frame of its own, as when a person types.
    await page.keyboard.type(keys, { delay: 20 });
    return (((await work()) - before) * 1000) / keys.length;
  };
}
