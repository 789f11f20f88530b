import { workspaceIds } from "@platform/seed/ids";
import { startBuiltPage } from "@tools/benchPage";
import { median } from "@tools/measure";
import type { Page } from "playwright-core";

/** What the next words of a generated text cost the page, when it is short and when it is long. */
export default async function measureGeneratedText() {
  const { openPage, close } = await startBuiltPage();
  try {
    const page = await openPage("/", "tomas");
    await page.addInitScript(noteUpdates);
    await page.goto(`/workspaces/${workspaceIds.support}/generator`);
    await page.getByRole("textbox", { name: "Document" }).fill("Tell me everything, at length");
    // The first run warms the scripts up.
    const costs: [number, number][] = [];
    for (let run = 0; run < 4; run += 1) costs.push(await measureRun(page));
    const [short, long] = [0, 1].map((place) => median(costs.slice(1).map((cost) => cost[place] as number))) as [
      number,
      number,
    ];
    return [
      { name: "An update of 1,000 characters and more", value: short, unit: "ms" },
      { name: "An update of nearly 100,000 characters", value: long, unit: "ms", ratio: long / short },
    ];
  } finally {
    await close();
  }
}

/** Milliseconds of the page's work for an update, near the beginning of a text and near its end. */
async function measureRun(page: Page): Promise<[number, number]> {
  const session = await page.context().newCDPSession(page);
  // Processor time: other programs on the machine do not count.
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  async function at(length: number) {
    const updates = await page.waitForFunction(
      (length) => ((window as Noting).longest ?? 0) >= length && (window as Noting).updates,
      length,
    );
    const { metrics } = await session.send("Performance.getMetrics");
    const workMs = (metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN) * 1000;
    return { workMs, updates: (await updates.jsonValue()) as number };
  }
  async function costBetween(start: number, end: number) {
    const [before, after] = [await at(start), await at(end)];
    return (after.workMs - before.workMs) / (after.updates - before.updates);
  }
  await page.evaluate(() => Object.assign(window, { longest: 0, updates: 0 }));
  await page.getByRole("button", { name: "Create" }).click();
  const costs: [number, number] = [await costBetween(1000, 15_000), await costBetween(85_000, 99_000)];
  await page.getByRole("button", { name: "Save output" }).waitFor();
  await session.detach();
  return costs;
}

type Noting = Window & { longest?: number; updates?: number };

/** Runs in the page before its first script: how many updates have come, and how long the longest was. */
function noteUpdates() {
  const Socket = window.WebSocket;
  window.WebSocket = class extends Socket {
    constructor(...args: ConstructorParameters<typeof Socket>) {
      super(...args);
      this.addEventListener("message", ({ data }) => {
        if (typeof data !== "string" || !data.includes("OutputStream")) return;
        const noting = window as Noting;
        noting.longest = Math.max(noting.longest ?? 0, data.length);
        noting.updates = (noting.updates ?? 0) + 1;
      });
    }
  };
}
