/*
 * Checks that the card tells its own presses from those of its controls and its menu, and that
 * header and footer depend on their texts. Arrays and mocks record which handlers have run.
 */
import { Assets } from "@kit/foundation/Assets";
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppCard } from "./AppCard";
import type { CardHeaderProps } from "./CardHeader";
// Loaded before the first press, so that no test waits for it.
import "@kit/windows/modal/ModalWindow";

it.each([
  { disabled: false, pressed: ["card", "card", "icon"] },
  { disabled: true, pressed: ["icon"] },
])("disabled $disabled: leaves its icon's press to the icon", ({ disabled, pressed }) => {
  // Both handlers write to one array, which shows their order as well as their number.
  const presses: string[] = [];
  render(
    <AppCard
      heading="Sandbox"
      disabled={disabled}
      onCardPress={() => presses.push("card")}
      rightIconDisplayed
      rightIconName={Assets.icons.info}
      isRightIconClickable
      rightIconOnPress={() => presses.push("icon")}
    >
      12 members
      <button type="button">Leave</button>
    </AppCard>,
  );
  // This button has no handler, yet its press doesn't count as the card's. `12 members` is plain
  // text, so a press on it does. The button named `Sandbox` is the card's own, and its press
  // bubbles up to the frame.
  fireEvent.click(screen.getByText("Leave"));
  fireEvent.click(screen.getByText("12 members"));
  fireEvent.click(screen.getByRole("button", { name: "Sandbox" }));
  fireEvent.click(screen.getByRole("button", { name: "Info" }));
  expect(presses).toEqual(pressed);
});

it("hands the whole option of its menu on, closes the menu and stays unpressed", async () => {
  const onCardPress = vi.fn();
  const onMenuOptionClicked = vi.fn();
  // `extra` isn't a field of `CardMenuOption`. It shows that nothing is dropped from the option on
  // its way to the caller.
  const option = { id: "edit", label: "Edit", extra: 1 };
  render(
    <AppCard rightIconDisplayed isMenuAvailable menuOptions={[option]} {...{ onCardPress, onMenuOptionClicked }} />,
  );
  fireEvent.click(screen.getByRole("button", { name: "Options" }));
  fireEvent.click(await screen.findByText("Edit"));
  expect(onMenuOptionClicked).toHaveBeenCalledWith(option);
  // The choice has given the popup a new key, and the new popup starts closed.
  expect(screen.queryByText("Edit")).toBeNull();
  expect(onCardPress).not.toHaveBeenCalled();
});

const Header = ({ heading }: CardHeaderProps) => <b>own {heading}</b>;

it("has a header and a footer only where they have texts", () => {
  // A missing `heading` becomes the default `Heading`, while an empty one leaves out the header,
  // even a custom one.
  const { container, rerender } = render(<AppCard>body</AppCard>);
  expect(container.textContent).toBe("Headingbody");
  rerender(<AppCard heading="Sandbox" CardHeaderDefault={Header} />);
  expect(container.textContent).toBe("own Sandbox");
  rerender(
    <AppCard heading="" subFooterHeading="since May" CardHeaderDefault={Header}>
      body
    </AppCard>,
  );
  expect(container.textContent).toBe("bodysince May");
});
