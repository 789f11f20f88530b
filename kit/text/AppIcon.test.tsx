/*
 * Checks what AppIcon draws, when it reacts to a press and how it reports its box. Each test
 * renders the icon and rerenders it where a changed prop matters.
 */
import { Assets } from "@kit/foundation/Assets";
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppIcon } from "./AppIcon";

const { agent } = Assets.icons;

it("draws an emoji in place of the glyph, and its label on each side that is asked for", () => {
  const { container } = render(<AppIcon icon={agent} emoji="🚚" label="Freight" showToLeft />);
  expect(container.querySelector("svg")).toBeNull();
  // The label comes twice because `showToRight` is true by default and `showToLeft` adds the other
  // side.
  expect(container.textContent).toBe("Freight🚚Freight");
});

it("is pressed only when it is clickable", () => {
  const press = vi.fn();
  const { rerender } = render(<AppIcon icon={agent} label="Agent" onPress={press} />);
  fireEvent.click(screen.getByText("Agent"));
  expect(press).not.toHaveBeenCalled();
  rerender(<AppIcon icon={agent} label="Agent" onPress={press} isClickable />);
  fireEvent.click(screen.getByText("Agent"));
  expect(press).toHaveBeenCalledOnce();
});

it("tells where its box lies, and tells the newest listener", () => {
  // Holds the callback given to the observer, so that the test can report a size change itself.
  let report = () => {};
  class Observer {
    constructor(listener: () => void) {
      report = listener;
    }
    observe() {}
    disconnect() {}
  }
  vi.stubGlobal("ResizeObserver", Observer);
  const heard: string[] = [];
  const { rerender } = render(<AppIcon icon={agent} onLayout={() => heard.push("first")} />);
  report();
  rerender(<AppIcon icon={agent} onLayout={({ width }) => heard.push(`second ${width}`)} />);
  report();
  // The second report goes through the same observer, yet reaches the new listener. The width is 0
  // because the test DOM does no layout.
  expect(heard).toEqual(["first", "second 0"]);
});
