import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { untilSilent } from "./untilSilent";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("lets slow work go on while it gets further, and ends it after a minute without an answer", async () => {
  let goOn = () => {};
  let signal: AbortSignal | undefined;
  const work = untilSilent((further, ending) => {
    [goOn, signal] = [further, ending];
    return new Promise(() => {});
  });
  const end = expect(work).rejects.toThrow("There was no answer");
  for (let step = 0; step < 4; step++) {
    await vi.advanceTimersByTimeAsync(50_000);
    goOn();
  }
  expect(signal?.aborted).toBe(false);
  await vi.advanceTimersByTimeAsync(60_000);
  await end;
  expect(signal?.aborted).toBe(true);
});
