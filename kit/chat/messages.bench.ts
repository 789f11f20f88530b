import { join } from "node:path";
import { inTurns, openSamples, workOf } from "@tools/measure";
import type { Page } from "playwright-core";
import type { Bench } from "./samples/benchPage";

declare const bench: Bench;

/** What a long chat costs more than a short one. */
export default async function measureMessages() {
  const { page, close } = await openSamples(join(import.meta.dirname, "samples"));
  try {
    const opening = await compare([20, 200], (count) => page.evaluate((count) => bench.open(count), count));
    const update = await compare([0, 200], (count) => updateCost(page, count));
    return [
      { name: "Opening 20 long messages", value: opening[0], unit: "ms" },
      { name: "Opening 200 long messages", value: opening[1], unit: "ms", ratio: opening[1] / opening[0] },
      { name: "Update of an answer in an empty chat", value: update[0], unit: "ms" },
      { name: "Update of an answer under 200 messages", value: update[1], unit: "ms", ratio: update[1] / update[0] },
    ];
  } finally {
    await close();
  }
}

const updates = 60;

/** All work of the page for one update: script, layout, paint. */
async function updateCost(page: Page, count: number): Promise<number> {
  const chat = await page.evaluateHandle((count) => bench.stream(count), count);
  const work = await workOf(page);
  await chat.evaluate(({ write }, updates) => write(updates), updates);
  const cost = await work();
  await chat.evaluate(({ close }) => close());
  return cost / updates;
}

const compare = (counts: [number, number], measure: (count: number) => Promise<number>) =>
  inTurns(
    () => measure(counts[0]),
    () => measure(counts[1]),
  );
