import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { debounce } from "./debounce";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("runs once after the last call, at once when flushed, and never when cancelled", () => {
  const run = vi.fn();
  const debounced = debounce(run, 100);
  debounced("a");
  vi.advanceTimersByTime(99);
  debounced("b");
  vi.advanceTimersByTime(99);
  expect([run.mock.calls, debounced.isWaiting]).toEqual([[], true]);
  vi.advanceTimersByTime(1);
  debounced("c");
  debounced.flush();
  debounced.flush();
  debounced("d");
  debounced.cancel();
  vi.advanceTimersByTime(1000);
  expect([run.mock.calls, debounced.isWaiting]).toEqual([[["b"], ["c"]], false]);
});
