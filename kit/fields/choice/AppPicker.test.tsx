/*
 * Opens the picker as a user would, presses a cell and compares the reported value with the text
 * that the field then shows. One table covers the ways in which an option becomes a value. A last
 * test covers closing by Escape, which must not reach listeners further out.
 */
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppColoursSelectionComponent } from "./AppColoursSelectionComponent";
import { AppPicker, type AppPickerProps } from "./AppPicker";
// Loaded before the first window, so that no test waits for it.
import "@kit/windows/modal/ModalWindow";

/**
 * Position 0 is the field itself, so 1 presses the first option. The window appears
 * asynchronously, hence the wait for the dialog before the buttons are collected. The field is
 * returned because its text is checked after the choice.
 */
async function choose(position: number, props: AppPickerProps) {
  const onSelectItem = vi.fn();
  render(<AppPicker placeholder="Choose" onSelectItem={onSelectItem} {...props} />);
  const field = screen.getByRole("button");
  fireEvent.click(field);
  await screen.findByRole("dialog");
  fireEvent.click(screen.getAllByRole("button")[position] as HTMLElement);
  return { field, onSelectItem };
}

const intent = { id: "7", label: "Risk" };

// `value` is what the caller gets and `shown` is the field's text. They differ for the empty
// value: it is reported as it is, but being falsy it leaves the placeholder in the field.
it.each<{ name: string; props: AppPickerProps; value: unknown; shown: string }>([
  { name: "the label", props: { options: [intent] }, value: "Risk", shown: "Risk" },
  { name: "its own member", props: { options: [intent], optionValue: "id" }, value: "7", shown: "7" },
  { name: "the option itself", props: { options: ["#ff934f"], optionLabel: null }, value: "#ff934f", shown: "#ff934f" },
  { name: "an emoji", props: { options: ["🔑"], pickerType: "emoji" }, value: "🔑", shown: "🔑" },
  {
    name: "an empty value",
    props: { options: [{ label: "None", id: "" }], optionValue: "id" },
    value: "",
    shown: "Choose",
  },
  {
    name: "a swatch's own colour",
    props: { options: ["#ff934f"], optionLabel: null, PickerItemComponent: AppColoursSelectionComponent as never },
    value: "#ff934f",
    shown: "#ff934f",
  },
])("reports and shows $name", async ({ props, value, shown }) => {
  const { field, onSelectItem } = await choose(1, props);
  expect(onSelectItem).toHaveBeenCalledExactlyOnceWith(value);
  expect(field.textContent).toBe(shown);
});

it("closes on Escape without handing the key on to the form's window", async () => {
  const closeForm = vi.fn();
  // Listens on the body, an ancestor of the rendered picker, so it would notice a key press that
  // bubbles out of the window.
  document.body.addEventListener("keydown", closeForm);
  render(<AppPicker options={["a"]} optionLabel={null} placeholder="Choose" />);
  fireEvent.click(screen.getByRole("button"));
  const picker = await screen.findByRole("dialog");
  await act(async () => void fireEvent.keyDown(picker, { key: "Escape" }));
  // The window fades out first.
  await waitFor(() => expect(screen.getByRole("button").getAttribute("aria-expanded")).toBe("false"));
  expect(closeForm).not.toHaveBeenCalled();
  // The body outlives this test, so a listener left on it would go on hearing the keys of later
  // ones.
  document.body.removeEventListener("keydown", closeForm);
});
