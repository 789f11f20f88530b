import { AppModal } from "@kit/windows/modal/AppModal";
import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { useState } from "react";
import { expect, it, vi } from "vitest";
import { AppButtonMenu, type AppButtonMenuProps } from "./AppButtonMenu";
// Loaded before the first press, so that no test waits for it.
import "./MenuPanel";
import "@kit/windows/modal/ModalWindow";

const calls: string[] = [];
// The menu must ignore what its handlers return.
const note = (name: string) => (id?: string) => calls.push(id ? `${name} ${id}` : name);
const menuProps: AppButtonMenuProps = {
  mainActionLabel: "View",
  options: [
    { id: "EDIT", label: "Edit" },
    { id: "DELETE", label: "Delete" },
  ],
  onClickMainAction: note("main"),
  onClickMenuItem: note("choose"),
  onMenuOpened: note("opened"),
  onMenuClosed: note("closed"),
};

it("reports a choice once, then closes, and tells nobody around", async () => {
  calls.length = 0;
  const pressAround = vi.fn();
  render(
    // biome-ignore lint/a11y: stands for a row that can be pressed as a whole
    <div onClick={pressAround}>
      <AppButtonMenu {...menuProps} />
    </div>,
  );
  fireEvent.click(screen.getByRole("button", { name: "More actions" }));
  fireEvent.click(await screen.findByRole("menuitem", { name: "Delete" }));
  await waitFor(() => expect(calls).toEqual(["closed", "opened", "choose DELETE", "closed"]));
  expect(pressAround).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText("View"));
  expect(calls.at(-1)).toBe("main");
});

it("opens and closes by force; closing wins", () => {
  const { rerender } = render(<AppButtonMenu {...menuProps} forceOpening forceClosing={1} />);
  const isOpen = () => screen.getByRole("button", { name: "More actions" }).getAttribute("aria-expanded");
  expect(isOpen()).toBe("false");
  rerender(<AppButtonMenu {...menuProps} forceOpening={false} forceClosing={1} />);
  expect(isOpen()).toBe("true");
  rerender(<AppButtonMenu {...menuProps} forceOpening forceClosing={2} />);
  expect(isOpen()).toBe("false");
});

function MenuWithWindow() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <AppButtonMenu {...menuProps} onClickMenuItem={() => setIsOpen(true)} />
      <AppModal isModalVisible={isOpen} closeModal={() => setIsOpen(false)} closesOnEscape>
        <input aria-label="Name" />
      </AppModal>
    </>
  );
}

it("leaves the keyboard to a window that it opens, and has it again afterwards", async () => {
  render(<MenuWithWindow />);
  const chevron = screen.getByRole("button", { name: "More actions" });
  fireEvent.click(chevron);
  fireEvent.click(await screen.findByRole("menuitem", { name: "Edit" }));
  const field = await screen.findByLabelText("Name");
  await waitFor(() => expect(screen.queryByRole("menu")).toBeNull());
  await waitFor(() => expect(document.activeElement).toBe(field));
  fireEvent.keyDown(field, { key: "Escape" });
  await waitFor(() => expect(document.activeElement).toBe(chevron));
});
