/*
 * Checks when the count tile shows its badge, and that one press by mouse or keyboard calls
 * `onPress` once.
 */
import { Assets } from "@kit/foundation/Assets";
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppLabelCountIcon } from "./AppLabelCountIcon";

// The badge needs a count above 0, or above 1 when `shouldShowOne` is false. With the description
// hidden, the badge is the only text in the container.
it.each([
  { count: 0, shouldShowOne: true, badge: "" },
  { count: 1, shouldShowOne: true, badge: "1" },
  { count: 1, shouldShowOne: false, badge: "" },
  { count: 2, shouldShowOne: false, badge: "2" },
])("counts $count as '$badge' when one is shown: $shouldShowOne", ({ badge, ...props }) => {
  const { container } = render(<AppLabelCountIcon icon={Assets.icons.users} isDescriptionVisible={false} {...props} />);
  expect(container.textContent).toBe(badge);
});

it("is pressed as the mouse button goes down or by the keyboard, also while disabled", () => {
  const onPress = vi.fn();
  render(<AppLabelCountIcon icon="📅" isEmoji label="TIME" isDisabled onPress={onPress} />);
  const tile = screen.getByRole("button");
  // The mouse press reports at `mouseDown`, and its click with `detail` 1 is ignored. The click
  // with `detail` 0 stands for the keyboard, so three events give two calls.
  fireEvent.mouseDown(tile);
  fireEvent.click(tile, { detail: 1 });
  fireEvent.click(tile, { detail: 0 });
  expect(onPress.mock.calls.map(([label]) => label)).toEqual(["TIME", "TIME"]);
});
