/*
 * Checks that a press opens and closes the section in both layouts, and that the open state can
 * live in the component or with its caller. The first test lets the component keep the state and
 * collects what it reports. The second passes `isExpanded` and changes it by drawing again.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppExpander } from "./AppExpander";

it.each([{ isVerticalMode: false }, { isVerticalMode: true }])("opens and closes on a press %o", (mode) => {
  const changes: boolean[] = [];
  const section = (isEnabled: boolean) => (
    <AppExpander title="Knowledge" isEnabled={isEnabled} onExpandedChange={(isOpen) => changes.push(isOpen)} {...mode}>
      content
    </AppExpander>
  );
  const { rerender } = render(section(true));
  expect(screen.queryByText("content")).toBeNull();
  fireEvent.click(screen.getByText("Knowledge"));
  expect(screen.getByText("content")).toBeDefined();
  fireEvent.click(screen.getByText("Knowledge"));
  // The section is disabled after two presses, so the third press must add nothing and the list
  // ends as `[true, false]`.
  rerender(section(false));
  fireEvent.click(screen.getByText("Knowledge"));
  expect(changes).toEqual([true, false]);
});

it("leaves the state to a caller that gives it, and tells of presses", () => {
  const onExpandedChange = vi.fn();
  const section = (isExpanded: boolean) => (
    <AppExpander title="Knowledge" detail="6 topics" {...{ isExpanded, onExpandedChange }}>
      content
    </AppExpander>
  );
  const { rerender } = render(section(false));
  fireEvent.click(screen.getByText("Knowledge"));
  expect(onExpandedChange.mock.calls).toEqual([[true]]);
  // The caller got `true` but still passes `false`, and the given value wins over the component's
  // own state.
  expect(screen.queryByText("content")).toBeNull();
  expect(screen.getByText("6 topics")).toBeDefined();
  rerender(section(true));
  expect(screen.getByText("content")).toBeDefined();
  // The detail describes a closed section. As it isn't marked as a fault, it goes away once the
  // section is open.
  expect(screen.queryByText("6 topics")).toBeNull();
});
