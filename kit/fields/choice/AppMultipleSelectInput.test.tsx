/*
 * Drives the multiple choice and the asynchronous search through their combobox role, as a user
 * with a keyboard or mouse would. Options and fields are looked up by role and name, so the tests
 * also cover what assistive technology gets to know. The control is awaited with `findByRole`,
 * since it isn't there right after the render. The first two tests keep the selection in a
 * wrapper, while the others pass fixed props.
 */
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { useState } from "react";
import { expect, it, vi } from "vitest";
import { AppMultipleSelectInput, type AppMultipleSelectInputProps, type SelectOption } from "./AppMultipleSelectInput";
// Loaded before the first control, so that no test waits for them.
import "./MultipleSelect";
import "./SearchSelect";

/**
 * The values are the indexes, so "Contracts" has the value 0, which must work like any other.
 */
const topics = ["Contracts", "Orders", "Invoices"].map((label, value) => ({ label, value }));

/**
 * Takes `onSelectionChange` out of `rest`, as the spread at the end would otherwise replace
 * `select` and the state would never change.
 */
function Topics({ onSelectionChange, ...rest }: Partial<AppMultipleSelectInputProps>) {
  const [selected, setSelected] = useState<SelectOption[]>([]);
  function select(list: SelectOption[]) {
    setSelected(list);
    onSelectionChange?.(list);
  }
  return <AppMultipleSelectInput options={topics} selectedItems={selected} onSelectionChange={select} {...rest} />;
}
/**
 * The labels of the options that are in the document now, in their order. An empty list means that
 * nothing is offered.
 */
const offered = () => screen.queryAllByRole("option").map((option) => option.textContent);
const choose = (name: string) => fireEvent.click(screen.getByRole("option", { name }));

it("offers what is not chosen yet, stays open, and refuses one too many", async () => {
  const onError = vi.fn();
  const onSelectionChange = vi.fn();
  render(<Topics label="Topics" maxSelectedValues={2} onError={onError} onSelectionChange={onSelectionChange} />);
  const field = await screen.findByRole("combobox", { name: "Topics" });
  act(() => field.focus());
  fireEvent.keyDown(field, { key: "ArrowDown" });
  choose("Contracts");
  choose("Invoices");
  // Two are chosen and the list is still open, without another key press.
  expect(offered()).toEqual(["Orders"]);
  choose("Orders");
  expect(onError).toHaveBeenCalledWith("error_max_selected_values");
  // The outer array holds the arguments of the call, the inner one the selection. The refused
  // "Orders" caused no further call.
  expect(onSelectionChange.mock.lastCall).toEqual([[topics[0], topics[2]]]);
  // Removing works at the limit too, and leaves the rest of the selection as it was.
  fireEvent.click(screen.getByRole("button", { name: "Remove Contracts" }));
  expect(onSelectionChange.mock.lastCall).toEqual([[topics[2]]]);
});

it("draws a few of thousands of options, and the keys and the search reach all", async () => {
  const options = Array.from({ length: 5000 }, (_, index) => ({ label: `Topic ${index + 1}`, value: index }));
  const onSelectionChange = vi.fn();
  render(<Topics label="Topics" options={options} onSelectionChange={onSelectionChange} />);
  const field = await screen.findByRole<HTMLInputElement>("combobox", { name: "Topics" });
  // The focus stays in the field, which names the highlighted option by its id. The element is
  // looked up anew at each call, because it changes with the highlight.
  const highlighted = () => document.getElementById(field.getAttribute("aria-activedescendant") ?? "");
  act(() => field.focus());
  // The second step goes up from the first option and so wraps round to the last.
  for (const [key, label] of [
    ["ArrowDown", "Topic 1"],
    ["ArrowUp", "Topic 5000"],
  ]) {
    fireEvent.keyDown(field, { key });
    // An option far down the list has to be drawn before it can be found, so the check is repeated
    // until it is.
    await waitFor(() => expect(highlighted()?.textContent).toBe(label));
  }
  // With so few options drawn, these attributes are what tells the place in the whole list.
  expect(highlighted()?.ariaPosInSet).toBe("5000");
  expect(highlighted()?.ariaSetSize).toBe("5000");
  expect(offered().length).toBeLessThan(50);
  fireEvent.keyDown(field, { key: "Enter" });
  // "Topic 5000" has the index 4999, as the labels count from 1.
  expect(onSelectionChange.mock.lastCall).toEqual([[options[4999]]]);

  fireEvent.input(field, { target: { value: "4321" }, inputType: "insertText" });
  expect(offered()).toEqual(["Topic 4321"]);
  fireEvent.keyDown(field, { key: "Enter" });
  // The new choice is added behind the earlier one, although the search had narrowed the list to a
  // single option.
  expect(onSelectionChange.mock.lastCall).toEqual([[options[4999], options[4320]]]);
});

it("keeps its choices at Escape, which is for the window around", async () => {
  // Serves as the window's key handler and as `onSelectionChange`, so that one list of calls shows
  // both.
  const pressKey = vi.fn();
  render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a window
    <div onKeyDown={({ defaultPrevented }) => pressKey(defaultPrevented)}>
      <AppMultipleSelectInput label="Topics" selectedItems={topics} onSelectionChange={pressKey} />
    </div>,
  );
  const field = await screen.findByRole("combobox", { name: "Topics" });
  act(() => field.focus());
  fireEvent.keyDown(field, { key: "Escape" });
  // A single call with false means two things: the key reached the window without its default
  // being prevented, and the selection wasn't changed, which would have added a call.
  expect(pressKey.mock.calls).toEqual([[false]]);
});

it("searches at each change of the text, and shows only what belongs to the last one", async () => {
  // Keeps the callback of each search under its text, so that the test decides when and in which
  // order the answers arrive.
  const answers = new Map<string, (options: readonly SelectOption[]) => void>();
  const onSelectionChange = vi.fn();
  render(
    <AppMultipleSelectInput
      isAsync
      label="Topics"
      promiseOptions={(text, callback) => void answers.set(text, callback)}
      onSelectionChange={onSelectionChange}
    />,
  );
  const field = await screen.findByRole<HTMLInputElement>("combobox", { name: "Topics" });
  act(() => field.focus());
  // The two inputs start two searches, and neither has been answered yet.
  for (const value of ["o", "or"]) fireEvent.input(field, { target: { value }, inputType: "insertText" });
  // Enter must not close the list before the first answer.
  fireEvent.keyDown(field, { key: "Enter" });
  // The later search is answered first. The answer for "o" comes after it with all three topics
  // and must not replace the list.
  await act(async () => answers.get("or")?.([topics[1] as SelectOption]));
  await act(async () => answers.get("o")?.(topics));
  expect(offered()).toEqual(["Orders"]);
  choose("Orders");
  // The search reports the one chosen option itself, not a list like the multiple choice.
  expect(onSelectionChange).toHaveBeenCalledWith(topics[1]);
  // Choosing leaves the typed text in the field.
  expect(field.value).toBe("or");
  // The list takes a frame or two to close.
  await waitFor(() => expect(offered()).toEqual([]));
});
