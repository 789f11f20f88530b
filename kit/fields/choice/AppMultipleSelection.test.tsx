/*
 * Checks which card counts as pressed for several forms of the selection key, and what a press
 * reports. Both tests use one list whose second option is disabled.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppMultipleSelection } from "./AppMultipleSelection";

const options = [
  { id: 1, title: "Light" },
  { id: 2, title: "Dark", disabled: true },
];

// Keys are compared as text, so "1" and ["2"] match the numbers 1 and 2. Being disabled does not
// stop Dark from being marked.
it.each([
  { selectedItem: 1, pressed: "Light" },
  { selectedItem: "1", pressed: "Light" },
  { selectedItem: ["2"], pressed: "Dark" },
  { selectedItem: undefined, pressed: undefined },
  { selectedItem: null, pressed: undefined },
])("marks '$pressed' for $selectedItem", ({ selectedItem, pressed }) => {
  render(<AppMultipleSelection options={options} selectedItem={selectedItem} />);
  // Without a pressed button the query gives null, and the optional chain turns that into the
  // expected undefined.
  expect(screen.queryByRole("button", { pressed: true })?.textContent).toBe(pressed);
});

it("reports the whole option, and nothing of a disabled one", () => {
  const onSelectItem = vi.fn();
  render(<AppMultipleSelection options={options} onSelectItem={onSelectItem} />);
  fireEvent.click(screen.getByText("Dark"));
  fireEvent.click(screen.getByText("Light"));
  expect(onSelectItem).toHaveBeenCalledExactlyOnceWith(options[0]);
});
