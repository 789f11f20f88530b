import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { SliderSettingField } from "./SliderSettingField";

const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));
const slider = () => screen.getByRole<HTMLInputElement>("slider");

it("submits the confirmed value only, and shows it when the caller has stored it", () => {
  const onSubmit = vi.fn();
  render(<SliderSettingField label="Epochs" initialValue={4} onSubmit={onSubmit} />);
  press("Edit Epochs");
  expect([slider().min, slider().max, slider().step]).toEqual(["1", "25", "1"]);
  fireEvent.change(slider(), { target: { value: "9" } });
  press("Cancel");
  expect(onSubmit).not.toHaveBeenCalled();
  press("Edit Epochs");
  expect(slider().value).toBe("4");
  fireEvent.change(slider(), { target: { value: "7" } });
  press("Confirm");
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith(7);
  expect(screen.getByText("4")).toBeDefined();
});
