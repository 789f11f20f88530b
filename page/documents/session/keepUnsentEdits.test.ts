import { afterEach, beforeEach, expect, it, vi } from "vitest";
import * as Y from "yjs";
import { keepUnsentEdits } from "./keepUnsentEdits";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A window in which one person has the same document open, without a connection. */
async function openWindow(key = "mia 71", unsentSince = () => 1) {
  const doc = new Y.Doc();
  const keeper = keepUnsentEdits(doc, key, unsentSince);
  await keeper.restored;
  return {
    ...keeper,
    text: () => doc.getText().toString(),
    async write(words: string, pauseMs = 1000) {
      doc.getText().insert(doc.getText().length, words);
      await vi.advanceTimersByTimeAsync(pauseMs);
    },
  };
}

it("what two windows of one person have written is kept until it is sent, also when one sends the other's", async () => {
  const [first, second] = [await openWindow(), await openWindow()];
  await first.write("Buy ");
  await second.write("tents");
  const third = await openWindow();
  expect(third.text()).toMatch(/^(Buy tents|tentsBuy )$/);
  await first.write("now ");
  third.onAllSent();
  expect((await openWindow()).text()).toBe("Buy now ");
  first.onAllSent();
  expect((await openWindow()).text()).toBe("");
});

it("an edit is kept with the text around it, however soon after another one it was made", async () => {
  let unsentSince = 0;
  const window = await openWindow("mia 72", () => unsentSince);
  await window.write("tents", 800);
  window.onAllSent();
  unsentSince = Date.now();
  await window.write(" now", 1500);
  expect((await openWindow("mia 72")).text()).toBe("tents now");
});

it("comes back in its own document only", async () => {
  await (await openWindow("mia 711")).write("tents");
  expect((await openWindow("mia 71")).text()).toBe("");
  expect((await openWindow("mia 711")).text()).toBe("tents");
});
