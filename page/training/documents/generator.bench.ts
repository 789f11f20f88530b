import { controlClient } from "@platform/control/controlClient";
import { workspaceIds } from "@platform/seed/ids";
import { goTo, startBuiltPage } from "@tools/benchPage";
import { median, workOf } from "@tools/measure";
import type { Page } from "playwright-core";

/**
 * Measures the page's work in the generator: for a key in the prompt, with a few and with thousands of entities in the
 * workspace, and for an update of a short and of a long text.
 */
export default async function measureGenerator() {
  const { platform, openPage, close } = await startBuiltPage();
  try {
    const control = controlClient(platform.origin);
    const { id: largeWorkspaceId } = await control.copyWorkspace();
    await control.addRecords("EntityAI", 5000, { workspaceID: largeWorkspaceId, type: "topic" });
    const page = await openPage("/", "tomas");
    await page.addInitScript(noteUpdates);

    const keys: [number[], number[]] = [[], []];
    for (let round = 0; round < 3; round += 1) {
      keys[0].push(await measureKeys(page, workspaceIds.support));
      keys[1].push(await measureKeys(page, largeWorkspaceId));
    }
    const [key, keyInLarge] = keys.map(median) as [number, number];

    await page.goto(`/workspaces/${workspaceIds.support}/generator`);
    await page.getByRole("textbox", { name: "Document" }).fill("Tell me everything, at length");
    // The first run is left out, because the browser still compiles the scripts.
    const costs: [number, number][] = [];
    for (let run = 0; run < 4; run += 1) costs.push(await measureRun(page));
    const [short, long] = [0, 1].map((place) => median(costs.slice(1).map((cost) => cost[place] as number))) as [
      number,
      number,
    ];
    return [
      { name: "A key in the generator", value: key, unit: "ms" },
      { name: "The same with 5,000 entities", value: keyInLarge, unit: "ms", ratio: keyInLarge / key },
      { name: "An update of 1,000 characters and more", value: short, unit: "ms" },
      { name: "An update of nearly 100,000 characters", value: long, unit: "ms", ratio: long / short },
    ];
  } finally {
    await close();
  }
}

/** Returns the page's work for a key press in milliseconds. */
async function measureKeys(page: Page, workspaceId: string) {
  await goTo(page, `/workspaces/${workspaceId}/generator`);
  await page.getByRole("textbox", { name: "Document" }).click();
  // The workspace's records are still being loaded.
  await page.waitForTimeout(2000);
  const type = async (text: string) => {
    for (const key of text) {
      await page.keyboard.press(key);
      await page.evaluate(() => new Promise((done) => requestAnimationFrame(done)));
    }
  };
  await type("warmup");
  const text = "a".repeat(40);
  const work = await workOf(page);
  await type(text);
  return (await work()) / text.length;
}

/** Returns the page's work for an update in milliseconds, near the beginning of a text and near its end. */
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
