import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it } from "vitest";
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
  rerender(section(false));
  fireEvent.click(screen.getByText("Knowledge"));
  expect(changes).toEqual([true, false]);
});
