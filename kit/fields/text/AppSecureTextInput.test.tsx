import { fireEvent, render, screen } from "@testing-library/react";
import { describe, expect, it, vi } from "vitest";
import { AppSecureTextInput } from "./AppSecureTextInput";

const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));

it("confirms what was typed, and a cancel brings the first value back", () => {
  const onSubmitIconPress = vi.fn();
  const onCancelIconPress = vi.fn();
  render(
    <AppSecureTextInput
      isEditable
      initialValue="Eva"
      onSubmitIconPress={onSubmitIconPress}
      onCancelIconPress={onCancelIconPress}
    />,
  );
  const field = screen.getByRole<HTMLInputElement>("textbox");
  fireEvent.change(field, { target: { value: "" } });
  press("Confirm");
  expect(onSubmitIconPress).toHaveBeenCalledWith("");
  press("Cancel");
  expect(onCancelIconPress).toHaveBeenCalledOnce();
  expect(field.value).toBe("Eva");
});

it("is confirmed by Enter and given up by Escape, which the window around does not hear", () => {
  const heard: string[] = [];
  render(
    // biome-ignore lint/a11y/noStaticElementInteractions: it stands for a window
    <div onKeyDown={({ key }) => heard.push(`window ${key}`)}>
      <AppSecureTextInput
        isEditable
        initialValue="Eva"
        onSubmitIconPress={(value) => heard.push(`confirmed ${value}`)}
        onCancelIconPress={() => heard.push("cancelled")}
      />
    </div>,
  );
  const field = screen.getByRole("textbox");
  fireEvent.change(field, { target: { value: "Ewa" } });
  fireEvent.keyDown(field, { key: "Enter" });
  fireEvent.keyDown(field, { key: "Escape" });
  expect(heard).toEqual(["confirmed Ewa", "cancelled"]);
});

describe("slider", () => {
  it.each([
    { initialValue: 0.25, shown: "25%" },
    { initialValue: 0.07, shown: "7%" },
    { initialValue: 0, shown: "0%" },
    { initialValue: undefined, shown: "" },
  ])("shows $initialValue as '$shown'", ({ initialValue, shown }) => {
    const { container } = render(
      <AppSecureTextInput inputType="SLIDER" initialValue={initialValue} visualMultiplier={100} unitLabel="%" />,
    );
    expect(container.textContent).toBe(shown);
  });

  it("tells of its value at first and after each move, and confirms a 0", () => {
    const onSliderValueChange = vi.fn();
    const onSubmitIconPress = vi.fn();
    const callbacks = { onSliderValueChange, onSubmitIconPress };
    render(<AppSecureTextInput inputType="SLIDER" isEditable initialValue={5} step={0.1} showValue {...callbacks} />);
    fireEvent.change(screen.getByRole("slider"), { target: { value: "0" } });
    expect(onSliderValueChange.mock.calls).toEqual([[5], [0]]);
    expect(screen.getByText("0.0")).toBeDefined();
    press("Confirm");
    expect(onSubmitIconPress).toHaveBeenCalledWith(0);
  });
});
