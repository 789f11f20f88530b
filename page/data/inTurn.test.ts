import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { inTurn } from "./inTurn";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("changes a record once the last change is through, however that ended, and another record at once", async () => {
  const steps: string[] = [];
  const write = (name: string, durationMs: number) => async () => {
    steps.push(`${name} begins`);
    await new Promise((resolve) => setTimeout(resolve, durationMs));
    steps.push(`${name} ends`);
    if (name === "first") throw new Error("refused");
  };
  const first = expect(inTurn("a", write("first", 20))).rejects.toThrow("refused");
  void inTurn("a", write("second", 20));
  void inTurn("b", write("other", 10));
  await vi.advanceTimersByTimeAsync(50);
  await first;
  expect(steps).toEqual(["first begins", "other begins", "other ends", "first ends", "second begins", "second ends"]);
});

it("holds nobody up for longer than a minute", async () => {
  const newest = vi.fn();
  void inTurn("a", () => new Promise(() => {}));
  void inTurn("a", newest);
  await vi.advanceTimersByTimeAsync(59_000);
  expect(newest).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(newest).toHaveBeenCalledOnce();
});
