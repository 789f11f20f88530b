import { join } from "node:path";
import { inTurns, openSamples, workOf } from "@tools/measure";
import type { Page } from "playwright-core";
import type { Bench } from "./samples/benchPage";
import { longDocument } from "./samples/sampleDocuments";

declare const bench: Bench;

/** What a long document costs more than a short one. */
export default async function measureEditor() {
  const { page, close } = await openSamples(join(import.meta.dirname, "samples"));
  try {
    const opening = await compare([100, 2000], (count) => page.evaluate((count) => bench.open(count), count));
    const key = await compare([20, 2000], (count) => keyCost(page, count));
    return [
      { name: "Opening 100 blocks", value: opening[0], unit: "ms" },
      { name: "Opening 2,000 blocks", value: opening[1], unit: "ms", ratio: opening[1] / opening[0] },
      { name: "Key press in 20 blocks", value: key[0], unit: "ms" },
      { name: "Key press in 2,000 blocks", value: key[1], unit: "ms", ratio: key[1] / key[0] },
    ];
  } finally {
    await close();
  }
}

const keys = 40;

/** All work of the page for one key press: script, layout, paint. */
async function keyCost(page: Page, blockCount: number): Promise<number> {
  const editor = await page.evaluateHandle((value) => bench.show(value), longDocument(blockCount));
  await page.locator(".qEditor p").nth(3).click();
  await page.keyboard.type("warm up");
  // What follows a pause in typing is no part of a key press.
  await page.waitForTimeout(1500);
  const work = await workOf(page);
  for (let key = 0; key < keys; key += 1) {
    await page.keyboard.press("a");
    await page.evaluate(() => new Promise((done) => requestAnimationFrame(done)));
  }
  const cost = await work();
  await editor.evaluate(({ close }) => close());
  return cost / keys;
}

const compare = (counts: [number, number], measure: (count: number) => Promise<number>) =>
  inTurns(
    () => measure(counts[0]),
    () => measure(counts[1]),
    5,
  );
