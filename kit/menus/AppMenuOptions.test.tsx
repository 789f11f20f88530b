/*
 * Checks the menu from the outside: moving between the main page and a sub-page, ticking, the
 * reports to the caller and the reaction to changed options. Most tests build their option with
 * `priorities`, open the menu with `open` and act through `press` and `tick`. Sub-pages are
 * reached by pressing the label, except in the last test, which forces one open.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppMenuOptions, type AppMenuOptionsProps } from "./AppMenuOptions";
import { AppMultiSelectionOptions } from "./AppMultiSelectionOptions";
import { AppMultiSwitchOptions } from "./AppMultiSwitchOptions";
import type { MenuOption } from "./MenuProvider";

/**
 * Each call builds new objects, so two calls with the same titles give options that are equal in
 * content but not identical. The titles passed in are the ones that start ticked.
 */
const priorities = (...checked: string[]): MenuOption => ({
  uid: "PRIORITY",
  label: "Priority",
  isNavigation: true,
  children: AppMultiSelectionOptions,
  // Like all React elements, this one refers to the whole page around it, which can't be written as JSON.
  OptionMenuFooter: <p>Footer</p>,
  subOptions: ["High", "Low"].map((title) => ({
    id: title,
    title,
    uid: "PRIORITY",
    checked: checked.includes(title),
  })),
});
const press = (name: string) => fireEvent.click(screen.getByText(name));
const tick = (name: string) => fireEvent.click(screen.getByRole("checkbox", { name }));
/**
 * The label of a box is read from its parent element. The result follows the order on the page,
 * not the order of ticking.
 */
const ticked = () => screen.queryAllByRole("checkbox", { checked: true }).map((box) => box.parentElement?.textContent);

/**
 * `redraw` passes the same properties again, so the options are the one thing that changes.
 */
function open(options: MenuOption[], props: AppMenuOptionsProps = {}) {
  const { rerender } = render(<AppMenuOptions options={options} {...props} />);
  return { redraw: (changed: MenuOption[]) => rerender(<AppMenuOptions options={changed} {...props} />) };
}

it("opens a sub-page, reports its ticks and leads back", () => {
  const reports = { onChange: vi.fn(), onItemChange: vi.fn(), onOptionPressed: vi.fn(), onMainOpened: vi.fn() };
  open([priorities("Low")], reports);
  press("Priority");
  // Opening the sub-page counts as a press on the option and is reported with its `uid`.
  expect(reports.onOptionPressed).toHaveBeenCalledExactlyOnceWith("PRIORITY", expect.anything());
  tick("High");
  expect(ticked()).toEqual(["High", "Low"]);
  // The sub-option is reported in its new state, with the tick already set.
  expect(reports.onItemChange).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: "High", checked: true }));
  const [changedOptions] = reports.onChange.mock.lastCall ?? [];
  // `onChange` gets the whole list of options. Low was ticked before and stays so, hence both
  // titles in the expected value.
  expect(changedOptions[0].subOptions).toEqual(priorities("High", "Low").subOptions);
  press("Back");
  expect(screen.getByText("Priority")).toBeDefined();
  // The main page has been shown twice: at the start and after the way back.
  expect(reports.onMainOpened).toHaveBeenCalledTimes(2);
});

it("keeps one tick in a single choice, also when it is pressed again", () => {
  // Low starts ticked. Ticking High must remove it, and the second press on High must not leave
  // the choice empty.
  open([{ ...priorities("Low"), isSingleOption: true }]);
  press("Priority");
  tick("High");
  expect(ticked()).toEqual(["High"]);
  tick("High");
  expect(ticked()).toEqual(["High"]);
});

it("takes over another content of its options and keeps the ticks over an equal one", () => {
  const { redraw } = open([priorities()]);
  press("Priority");
  tick("High");
  // The new list equals the first one given, which had no ticks. Comparing by identity would see a
  // change here and lose the tick on High.
  redraw([priorities()]);
  expect(ticked()).toEqual(["High"]);
  // Now the content differs from what was given before, so it replaces the user's tick: High goes
  // and Low comes.
  redraw([priorities("Low")]);
  expect(ticked()).toEqual(["Low"]);
});

/**
 * The option is optional because the element is written without it below. The menu adds it by
 * cloning the element.
 */
const Owner = ({ originalOption }: { originalOption?: MenuOption }) => <p>{`About ${originalOption?.label}`}</p>;

it("gives the option to the component that draws its sub-page", () => {
  open([{ ...priorities(), children: () => <Owner /> }]);
  press("Priority");
  // `getByText` throws if the text is missing, so this line is the check itself.
  screen.getByText("About Priority");
});

it("tells of a switch as it was before", () => {
  const onChange = vi.fn();
  const subOption = { id: "SPLIT", title: "Sentence splitting", ticked: true };
  render(<AppMultiSwitchOptions listData={[subOption]} onChange={onChange} />);
  fireEvent.click(screen.getByRole("switch"));
  // The switch was on and is reported with `ticked: true` still. The receiver has to work out the
  // new state, unlike with `onItemChange` above.
  expect(onChange).toHaveBeenCalledExactlyOnceWith(subOption);
});

// No list at all leaves the label in view, while an empty list opens a page with a notice. In the
// third case the press lands on the text, which doesn't react because the icon alone does.
it.each<{ name: string; option: Partial<MenuOption>; shown: string }>([
  { name: "without sub-options", option: { subOptions: undefined }, shown: "Priority" },
  { name: "with an empty check list", option: { subOptions: [] }, shown: "No options available" },
  { name: "that only its icon chooses", option: { isClickOnIconOnly: true }, shown: "Priority" },
])("an option $name shows '$shown' when it is pressed", ({ option, shown }) => {
  open([{ ...priorities(), ...option }]);
  press("Priority");
  expect(screen.getByText(shown)).toBeDefined();
});

it("shows the page that it is told to, and nothing for one that no option has", () => {
  const setForcedUIDisplay = vi.fn();
  const { container, rerender } = render(
    <AppMenuOptions
      options={[{ ...priorities(), isHidden: true }]}
      forcedUIDDisplayed="PRIORITY"
      setForcedUIDisplay={setForcedUIDisplay}
    />,
  );
  expect(screen.getByText("High")).toBeDefined();
  // The menu hands back `null` once, which lets the caller clear its request.
  expect(setForcedUIDisplay).toHaveBeenCalledExactlyOnceWith(null);
  // The option that owned the open page is gone and no other page is forced, so no text may
  // remain.
  rerender(<AppMenuOptions options={[]} forcedUIDDisplayed={null} />);
  expect(container.textContent).toBe("");
});
