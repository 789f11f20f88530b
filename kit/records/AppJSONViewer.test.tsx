/*
 * Checks which names of the JSON tree are on the screen at first and after a press, for nested
 * records and for a list long enough to be split.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
import { AppJSONViewer } from "./AppJSONViewer";

const nested = { a: { b: { c: { d: 1 } } } };
/**
 * Only names end in " :", so captions such as {1} or [0 … 99] are not collected.
 */
const names = () => screen.queryAllByText(/ :$/).map((name) => name.textContent?.replace(" :", ""));

it("opens the first levels, the others on a press", () => {
  const { unmount } = render(<AppJSONViewer json={nested} />);
  // `c` has level 3, which is not below the default of 3: its own name shows, but `d` inside it
  // does not.
  expect(names()).toEqual(["a", "b", "c"]);
  fireEvent.click(screen.getByText("c :"));
  expect(names()).toEqual(["a", "b", "c", "d"]);
  unmount();
  render(<AppJSONViewer json={nested} minLevelExpanded={1} />);
  expect(names()).toEqual(["a"]);
});

it("shows a long list in ranges, of which only opened ones are drawn", () => {
  render(<AppJSONViewer json={{ scores: Array.from({ length: 5000 }, (_, index) => index) }} />);
  expect(names()).toEqual(["scores"]);
  fireEvent.click(screen.getByText("[4900 … 4999]"));
  // The opened range adds its 100 indexes to the name `scores`.
  expect(names()).toHaveLength(101);
});
