import { Assets } from "@kit/foundation/Assets";
import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppPopup } from "./AppPopup";
// Loaded before the first press, so that no test waits for it.
import "./modal/ModalWindow";

it("opens at its trigger, less the offsets, and stays open while it is used", async () => {
  render(
    <AppPopup icon={Assets.icons.option} popupTitle="Options" topOffset={-36} leftOffset={-20}>
      <button type="button">Rename</button>
    </AppPopup>,
  );
  fireEvent.click(screen.getByRole("button", { name: "Options" }));
  const box = await screen.findByRole("dialog");
  expect([box.style.top, box.style.left]).toEqual(["36px", "20px"]);
  fireEvent.click(screen.getByText("Rename"));
  expect(screen.queryByText("Rename")).not.toBeNull();
  fireEvent.keyDown(box, { key: "Escape" });
  await waitFor(() => expect(screen.queryByText("Rename")).toBeNull());
});

it.each([
  { name: "icon", trigger: {} },
  { name: "avatar", trigger: { isTriggerIcon: false, isAvatar: true } },
  { name: "button", trigger: { isTriggerIcon: false } },
])("with a disabled $name only its label can be pressed", ({ trigger }) => {
  const onPress = vi.fn();
  const { container } = render(
    <AppPopup icon={Assets.icons.option} label="Filter" onPress={onPress} isEnabled={false} {...trigger} />,
  );
  for (const element of container.querySelectorAll("button, [role=img], svg")) fireEvent.click(element);
  fireEvent.click(screen.getByText("Filter"));
  expect(onPress).toHaveBeenCalledOnce();
  expect(screen.queryByRole("dialog")).toBeNull();
});
