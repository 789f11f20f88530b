import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppModal, type AppModalProps } from "./AppModal";
import { ModalFooter } from "./ModalFooter";
// Loaded before the first press, so that no test waits for it.
import "./ModalWindow";

async function open({ children, ...props }: AppModalProps) {
  const closeModal = vi.fn();
  const pressAround = vi.fn();
  render(
    // biome-ignore lint/a11y: stands for a card that can be pressed as a whole
    <div onClick={pressAround}>
      <AppModal isModalVisible closeModal={closeModal} {...props}>
        <button type="button">Save</button>
        {children}
      </AppModal>
    </div>,
  );
  const box = await screen.findByRole("dialog");
  return { box, layer: box.parentElement as HTMLElement, closeModal, pressAround };
}

function press(start: Element, end = start) {
  fireEvent.mouseDown(start);
  fireEvent.mouseUp(end);
  // When a press ends on another element than it began, browsers send the click to their common parent.
  fireEvent.click(start === end ? start : (start.parentElement as Element));
}

it("closes on presses that begin and end beside the box, and keeps them from what lies around", async () => {
  const { box, layer, closeModal, pressAround } = await open({ modalTitle: "Agent" });
  press(screen.getByText("Save"));
  press(box, layer);
  fireEvent.keyDown(box, { key: "Escape" });
  expect(closeModal).not.toHaveBeenCalled();
  press(layer);
  expect(closeModal).toHaveBeenCalledOnce();
  expect(pressAround).not.toHaveBeenCalled();
});

it("closes on Escape also when a pressed button has lost the focus, and only the window in front", async () => {
  const behind = await open({ closesOnEscape: true });
  const inFront = vi.fn();
  const { rerender } = render(<AppModal isModalVisible closeModal={inFront} closesOnEscape />);
  const pageListener = vi.fn();
  document.body.addEventListener("keydown", pageListener, { once: true });
  fireEvent.keyDown(document.body, { key: "Escape" });
  expect(inFront).toHaveBeenCalledOnce();
  expect(pageListener).not.toHaveBeenCalled();
  expect(behind.closeModal).not.toHaveBeenCalled();
  rerender(<AppModal isModalVisible={false} closeModal={inFront} closesOnEscape />);
  // A closed window is in front until it has faded out.
  await waitFor(() => expect(screen.getAllByRole("dialog", { hidden: true })).toHaveLength(1));
  fireEvent.keyDown(document.body, { key: "Escape" });
  expect(inFront).toHaveBeenCalledOnce();
  expect(behind.closeModal).toHaveBeenCalledOnce();
});

it("closes by its icon only when the backdrop is static", async () => {
  const { layer, closeModal } = await open({ modalTitle: " ", modalBackdropStatic: true });
  press(layer);
  expect(closeModal).not.toHaveBeenCalled();
  press(screen.getByRole("button", { name: "Close" }));
  expect(closeModal).toHaveBeenCalledOnce();
});

it.each([
  { modalTitle: "Agent", closeIcons: 1 },
  { modalTitle: "Agent", isCloseButtonVisible: false, closeIcons: 0 },
  { modalTitle: "", closeIcons: 0 },
  { isCloseButtonVisible: true, closeIcons: 1 },
])("with title $modalTitle and icon $isCloseButtonVisible shows $closeIcons", async ({ closeIcons, ...props }) => {
  await open(props);
  expect(screen.queryAllByRole("button", { name: "Close" })).toHaveLength(closeIcons);
});

it("leads Tab round inside the box", async () => {
  const { box } = await open({ modalTitle: "Agent" });
  const save = screen.getByText("Save");
  save.focus();
  fireEvent.keyDown(save, { key: "Tab" });
  const close = screen.getByRole("button", { name: "Close" });
  expect(document.activeElement).toBe(close);
  fireEvent.keyDown(close, { key: "Tab", shiftKey: true });
  expect(document.activeElement).toBe(save);
  box.focus();
  fireEvent.keyDown(box, { key: "Tab", shiftKey: true });
  expect(document.activeElement).toBe(save);
});

it("keeps its footer out of what scrolls, also when its content brings it", async () => {
  const { box } = await open({ footer: "Saved", children: <ModalFooter>Delete</ModalFooter> });
  expect(box.lastElementChild?.textContent).toBe("SavedDelete");
  render(<ModalFooter>Anywhere else it stands in its place</ModalFooter>);
  expect(screen.getByText("Anywhere else it stands in its place")).toBeDefined();
});

it("gives the focus back to what has opened it, also when a field inside has taken it at once", async () => {
  const view = (isModalVisible: boolean) => (
    <>
      <button type="button">New folder</button>
      <AppModal isModalVisible={isModalVisible}>
        <input ref={(field) => field?.focus()} aria-label="Name" />
      </AppModal>
    </>
  );
  const { rerender } = render(view(false));
  screen.getByText("New folder").focus();
  rerender(view(true));
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText("Name")));
  rerender(view(false));
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByText("New folder")));
});

it("opens with the caret in its first field, also when that comes late", async () => {
  const view = (hasLoaded: boolean) => (
    <AppModal isModalVisible modalTitle="Agent">
      {hasLoaded && <input readOnly aria-label="ID" />}
      {hasLoaded && <input aria-label="Name" />}
    </AppModal>
  );
  const { rerender } = render(view(false));
  const box = await screen.findByRole("dialog");
  await vi.waitFor(() => expect(document.activeElement).toBe(box));
  rerender(view(true));
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText("Name")));
});

it("gives the focus to the next row when what has opened it is gone", async () => {
  const view = (rows: string[], isModalVisible: boolean) => (
    <>
      <ul>
        {rows.map((row) => (
          <li key={row}>
            <button type="button">{row}</button>
          </li>
        ))}
      </ul>
      <AppModal isModalVisible={isModalVisible} modalTitle="Agent" />
    </>
  );
  const { rerender } = render(view(["Ada", "Grace", "Joan"], false));
  screen.getByText("Grace").focus();
  rerender(view(["Ada", "Grace", "Joan"], true));
  const box = await screen.findByRole("dialog");
  await vi.waitFor(() => expect(document.activeElement).toBe(box));
  rerender(view(["Ada", "Joan"], false));
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByText("Joan")));
});
