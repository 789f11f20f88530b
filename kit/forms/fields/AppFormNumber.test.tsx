import { act, fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppForm } from "../AppForm";
import { AppSubmitButton } from "../AppSubmitButton";
import { AppFormNumber } from "./AppFormNumber";

const field = () => screen.getByLabelText<HTMLInputElement>("Weight");
const type = (text: string) => fireEvent.change(field(), { target: { value: text } });
async function save() {
  fireEvent.click(screen.getByText("Save"));
  await act(async () => {});
}

it("sends numbers only, shows them as they are written, and keeps to its range", async () => {
  const onSubmit = vi.fn();
  render(
    <AppForm initialValues={{ weight: 0.2 }} onSubmit={onSubmit}>
      <AppFormNumber name="weight" label="Weight" minimumValue={0} maximumValue={1} step={0.1} />
      <AppSubmitButton title="Save" forceEnabled />
    </AppForm>,
  );
  for (const [typed, error] of [
    ["half", "Enter a number"],
    ["1.5", "At most 1"],
  ] as const) {
    type(typed);
    await save();
    screen.getByText(error);
    expect(field().value).toBe(typed);
  }
  expect(onSubmit).not.toHaveBeenCalled();

  type("0.");
  expect(field().value).toBe("0.");
  type("0,2");
  fireEvent.blur(field());
  expect(field().value).toBe("0.2");
  fireEvent.keyDown(field(), { key: "ArrowUp" });
  await save();
  type("");
  await save();
  expect(onSubmit.mock.calls.map(([values]) => values)).toEqual([{ weight: 0.3 }, { weight: null }]);
});
