import { fireEvent, render, screen } from "@testing-library/react";
import { describe, expect, it, vi } from "vitest";
import { AppSwitch } from "../AppSwitch";
import { AppDropDown } from "./AppDropDown";
import { AppRadio } from "./AppRadio";

describe("drop-down", () => {
  const select = () => screen.getByRole<HTMLSelectElement>("combobox");
  const shown = () => select().selectedOptions[0]?.textContent;

  const hours = [{ label: "Midnight", value: 0 }, { label: "One", value: 1 }, null, { label: "Any" }];
  it.each([
    { items: hours, selectedValue: 0, shows: "Midnight", choose: "One", reports: [1, 1] },
    { items: hours, selectedValue: "1", shows: "One", choose: "Midnight", reports: [0, 0] },
    { items: hours, selectedValue: null, shows: "Any", choose: "One", reports: [1, 1] },
    { items: hours, selectedValue: 1, shows: "One", choose: "Any", reports: [undefined, 3] },
    { items: hours, selectedValue: 25, shows: "", choose: "Midnight", reports: [0, 0] },
    { items: hours, selectedValue: "", shows: "", choose: "Midnight", reports: [0, 0] },
    { items: ["auto", "off"], selectedValue: "off", shows: "off", choose: "auto", reports: ["auto", 0] },
    {
      items: [
        { label: "Auto", value: "auto" },
        { label: "No", value: false },
      ],
      selectedValue: false,
      shows: "No",
      choose: "Auto",
      reports: ["auto", 0],
    },
  ])("shows $selectedValue as '$shows' and reports '$choose' as $reports", ({ shows, choose, reports, ...props }) => {
    const onValueChange = vi.fn();
    render(<AppDropDown {...props} onValueChange={onValueChange} />);
    expect(shown()).toBe(shows);
    const option = screen.getByRole<HTMLOptionElement>("option", { name: choose });
    fireEvent.change(select(), { target: { value: option.value } });
    expect(onValueChange.mock.calls).toEqual([reports]);
    expect(shown()).toBe(shows);
  });

  it.each([{ disabled: true }, { enabled: false }])("is off with %o", (props) => {
    render(<AppDropDown items={hours} label="Hour" showTextInputLabel {...props} />);
    expect(screen.getByRole<HTMLSelectElement>("combobox", { name: "Hour" }).disabled).toBe(true);
  });
});

describe("radio", () => {
  const items = [
    { id: 0, name: "None" },
    { id: 1, name: "All" },
    { id: 2, name: "Some", disabled: true },
  ];
  it("reports the value, of a disabled choice the item", () => {
    const onSelectionChange = vi.fn();
    const onSelectionDisabledPress = vi.fn();
    const callbacks = { onSelectionChange, onSelectionDisabledPress };
    const names = { propertyLabel: "name", propertyValue: "id" };
    const { rerender } = render(<AppRadio items={items} selectedOption="1" {...names} {...callbacks} />);
    expect(screen.getByRole("radio", { checked: true, name: "All" })).toBeDefined();
    for (const name of ["None", "All", "Some"]) fireEvent.click(screen.getByRole("radio", { name }));
    expect(onSelectionChange.mock.calls).toEqual([[0], [1]]);
    expect(onSelectionDisabledPress.mock.calls).toEqual([[items[2]]]);

    rerender(<AppRadio items={items} enabled={false} {...names} {...callbacks} />);
    fireEvent.click(screen.getByRole("radio", { name: "None" }));
    expect(onSelectionChange).toHaveBeenCalledTimes(2);
  });
});

it("a switch reports the opposite, from its label too, and nothing while it is disabled", () => {
  const onChange = vi.fn();
  const { rerender } = render(<AppSwitch label="Web search" showTextInputLabel isTicked onChange={onChange} />);
  fireEvent.click(screen.getByText("Web search"));
  fireEvent.click(screen.getByRole("switch", { name: "Web search", checked: true }));
  expect(onChange.mock.calls).toEqual([[false], [false]]);
  rerender(<AppSwitch label="Web search" showTextInputLabel disabled onChange={onChange} />);
  fireEvent.click(screen.getByRole("switch"));
  expect(onChange).toHaveBeenCalledTimes(2);
});
