import { expect, it, vi } from "vitest";
import { createUpdateQueue } from "./updateQueue";

it("hands on one version a frame, the oldest record first, and none that is older than the last", () => {
  const frames: (() => void)[] = [];
  vi.stubGlobal("requestAnimationFrame", (step: () => void) => frames.push(step));
  const shown: string[] = [];
  const add = createUpdateQueue(({ id, _lastChangedAt }) => shown.push(`${id}${_lastChangedAt}`));
  const nextFrame = () => {
    frames.shift()?.();
    return shown.join(" ");
  };

  for (const _lastChangedAt of [3, 5, 4]) add({ id: "a", _lastChangedAt });
  add({ id: "b", _lastChangedAt: 4 });
  add({ id: "c" });
  expect(shown).toEqual(["a3"]);
  expect(nextFrame()).toBe("a3 b4");
  expect(nextFrame()).toBe("a3 b4 a5");
  expect(nextFrame()).toBe("a3 b4 a5");
  expect(frames).toEqual([]);
  add({ id: "a", _lastChangedAt: 5 });
  add({ id: "a", _lastChangedAt: 6 });
  expect(shown.at(-1)).toBe("a6");
});
