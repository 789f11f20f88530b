import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { readUntilKnown } from "./readUntilKnown";

beforeEach(() => void vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] }));
afterEach(() => void vi.useRealTimers());

it("reads again after a failure, each time later, until it knows or is stopped", async () => {
  const read = vi
    .fn(async () => "here")
    .mockRejectedValueOnce("away")
    .mockRejectedValueOnce("away");
  const [onValue, onFailure] = [vi.fn(), vi.fn()];
  readUntilKnown(read, onValue, onFailure);
  await vi.advanceTimersByTimeAsync(2999);
  expect([read.mock.calls.length, onValue.mock.calls.length]).toEqual([2, 0]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([read.mock.calls.length, onFailure.mock.calls.length, onValue.mock.calls]).toEqual([3, 2, [["here"]]]);

  const stop = readUntilKnown(read, onValue, onFailure);
  stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(onValue).toHaveBeenCalledOnce();
});

it("reads again what can't be taken in", async () => {
  const [taken, onFailure] = [vi.fn(), vi.fn()];
  const read = vi.fn(async () => ({ items: [1] })).mockResolvedValueOnce({} as { items: number[] });
  readUntilKnown(read, ({ items }) => taken(items.length), onFailure);
  await vi.advanceTimersByTimeAsync(1000);
  expect([onFailure.mock.calls.length, taken.mock.calls]).toEqual([1, [[1]]]);
});

it("reads at once when the network returns", async () => {
  const read = vi.fn(async () => "here").mockRejectedValueOnce("away");
  const onValue = vi.fn();
  readUntilKnown(read, onValue, () => {});
  await vi.advanceTimersByTimeAsync(1);
  dispatchEvent(new Event("online"));
  await vi.advanceTimersByTimeAsync(1);
  expect(onValue).toHaveBeenCalledExactlyOnceWith("here");
  await vi.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(2);
});
