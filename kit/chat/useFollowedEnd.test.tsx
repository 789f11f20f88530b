import { act, fireEvent, render } from "@testing-library/react";
import { useRef } from "react";
import { afterAll, beforeEach, expect, it, vi } from "vitest";
import { useFollowedEnd } from "./useFollowedEnd";

/** Nothing has a size here: this stands in for the browser's layout. */
let reportSize = () => {};
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal(
    "ResizeObserver",
    class {
      constructor(report: () => void) {
        reportSize = report;
      }
      observe() {}
      disconnect() {}
    },
  );
});
afterAll(() => void vi.useRealTimers());

function List({ isAnswering }: { isAnswering: boolean }) {
  const list = useRef<HTMLDivElement>(null);
  const { onScroll } = useFollowedEnd(list, isAnswering);
  return (
    <div ref={list} onScroll={onScroll}>
      <p />
    </div>
  );
}

function showList() {
  const { container, rerender } = render(<List isAnswering />);
  const list = container.firstElementChild as HTMLElement;
  let height = 1000;
  let top = 0;
  Object.defineProperties(list, {
    clientHeight: { value: 400 },
    scrollHeight: { get: () => height },
    scrollTop: { get: () => top, set: (value) => (top = Math.min(value, height - 400)) },
    scrollTo: { value: (to: { top: number }) => (list.scrollTop = to.top) },
  });
  return {
    answer: (isAnswering: boolean) => {
      rerender(<List isAnswering={isAnswering} />);
      act(() => vi.advanceTimersByTime(100));
    },
    grow() {
      height += 50;
      act(reportSize);
      return height - 400 - top;
    },
    scrollTo(place: number) {
      list.scrollTop = place;
      fireEvent.scroll(list);
    },
  };
}

it("follows a growing answer until the reader scrolls up, and again when they come back", () => {
  const list = showList();
  expect(list.grow()).toBe(0);
  list.scrollTo(600);
  expect(list.grow()).toBe(100);
  expect(list.grow()).toBe(150);
  list.scrollTo(750);
  expect(list.grow()).toBe(0);
});

it("goes to the end when the next answer begins", () => {
  const list = showList();
  list.grow();
  list.scrollTo(200);
  list.answer(false);
  expect(list.grow()).toBe(500);
  list.answer(true);
  expect(list.grow()).toBe(0);
});
