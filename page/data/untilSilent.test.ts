import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { readSteadily, untilSilent } from "./untilSilent";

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

it("gives a long answer on a slow line all the time that it needs", async () => {
  const parts = ["a", "b", "c", "d"];
  const body = new ReadableStream({
    async pull(controller) {
      await new Promise((resolve) => setTimeout(resolve, 50_000));
      const part = parts.shift();
      if (part) controller.enqueue(new TextEncoder().encode(part));
      else controller.close();
    },
  });
  const reading = untilSilent((goOn) => readSteadily(new Response(body), goOn));
  await vi.advanceTimersByTimeAsync(300_000);
  await expect(reading).resolves.toBe("abcd");
});
