import { act, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { DelayedRender } from "./DelayedRender";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("shows its content after the newest delay, once and for good", () => {
  const onRender = vi.fn();
  const view = (delay: number) => (
    <DelayedRender delay={delay} onRender={onRender}>
      Content
    </DelayedRender>
  );
  const { rerender } = render(view(1000));
  act(() => void vi.advanceTimersByTime(900));
  rerender(view(500));
  act(() => void vi.advanceTimersByTime(400));
  expect(screen.queryByText("Content")).toBeNull();
  act(() => void vi.advanceTimersByTime(100));
  rerender(view(2000));
  act(() => void vi.advanceTimersByTime(5000));
  expect(screen.getByText("Content")).toBeDefined();
  expect(onRender).toHaveBeenCalledOnce();
});

it("never calls back after it is gone", () => {
  const onRender = vi.fn();
  render(<DelayedRender onRender={onRender} />).unmount();
  vi.advanceTimersByTime(5000);
  expect(onRender).not.toHaveBeenCalled();
});
