import { act, render, screen } from "@testing-library/react";
import { Suspense } from "react";
import { afterEach, expect, it, vi } from "vitest";
import { lazyNamed } from "./lazyNamed";
import { missingParts } from "./loadPart";

afterEach(() => void vi.useRealTimers());

it("waits for a part that can't be loaded, and leaves what is written beside it alone", async () => {
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockReturnValue();
  let isReachable = false;
  const load = vi.fn(async () => {
    if (!isReachable) throw new TypeError("Failed to fetch dynamically imported module");
    return { Calendar: () => "May" };
  });
  const Calendar = lazyNamed(load, "Calendar");
  Calendar.preload();
  render(
    <>
      <textarea defaultValue="My words" />
      <Suspense fallback="Loading">
        <Calendar />
      </Suspense>
    </>,
  );
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(load.mock.calls.length).toBeGreaterThan(3);
  screen.getByText("Loading");
  screen.getByText("My words");
  expect(missingParts()).toBe(1);

  isReachable = true;
  await act(async () => void dispatchEvent(new Event("online")));
  await act(() => vi.advanceTimersByTimeAsync(500));
  screen.getByText("May");
  expect(missingParts()).toBe(0);
});
