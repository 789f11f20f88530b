import { AppForms } from "@kit/importPoints/AppForms";
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { createRef } from "react";
import { beforeEach, expect, it, vi } from "vitest";
import type { AppFormHandle } from "../AppForm";
import { AppFormSection } from "../AppFormSection";
// Loaded before the first field, so that no test waits for it.
import "./JsonEditor";

const { AppForm, AppFormFieldJSON, AppFormFieldJSONV2, AppSubmitButton, useFormContext } = AppForms;

const editor = () => document.querySelector<HTMLElement>(".cm-content") as HTMLElement;

function write(text: string) {
  act(() => editor().focus());
  fireEvent.keyDown(editor(), { key: "a", keyCode: 65, ctrlKey: true });
  if (text) fireEvent.paste(editor(), { clipboardData: { getData: () => text } });
  else fireEvent.keyDown(editor(), { key: "Backspace", keyCode: 8 });
}

const onSubmit = vi.fn();
beforeEach(() => void onSubmit.mockReset());

// Buttons are found by their texts, because a search by role would measure the whole editor each time.
async function save() {
  fireEvent.click(screen.getByText("Save"));
  await act(async () => {});
}

const ref = createRef<AppFormHandle>();
const fields = { parameters: "Parameters" };

function Preset() {
  const { setFieldValue } = useFormContext();
  return (
    <button type="button" onClick={() => setFieldValue("parameters", { limit: 9 })}>
      Preset
    </button>
  );
}

async function showForm(children = <AppFormFieldJSONV2 name="parameters" mode="code" />) {
  render(
    <AppForm ref={ref} initialValues={{ parameters: { limit: 5 } }} onSubmit={onSubmit}>
      {children}
      <Preset />
      <AppSubmitButton title="Save" forceEnabled />
    </AppForm>,
  );
  await waitFor(() => expect(editor()).not.toBeNull());
}

it.each([
  { written: '{"limit": 6}', parameters: { limit: 6 } },
  { written: '"north"', parameters: "north" },
  { written: "", parameters: null },
])("sends what is shown at the press: $written", async ({ written, parameters }) => {
  await showForm();
  write(written);
  await save();
  expect(onSubmit).toHaveBeenCalledWith({ parameters }, true);
  expect(editor().textContent).toBe(written);
});

it("holds the form back until its text can be read, and says where it can't", async () => {
  await showForm();
  write('{\n"limit": 6,\n}');
  await save();
  screen.getByText("Invalid JSON, line 3");
  write('{"limit": 6}');
  await save();
  expect(onSubmit.mock.calls).toEqual([[{ parameters: { limit: 6 } }, true]]);
});

it("shows what else writes the field, and then no longer what was typed", async () => {
  await showForm();
  write("{");
  await save();
  fireEvent.click(screen.getByText("Preset"));
  await waitFor(() => expect(editor().textContent).toContain('"limit": 9'));
  expect(screen.queryByText(/Invalid JSON/)).toBeNull();
  act(() => ref.current?.resetForm());
  await waitFor(() => expect(editor().textContent).toContain('"limit": 5'));
});

it("keeps a broken text in a closed section, which opens for it at Save", async () => {
  await showForm(
    <AppFormSection title="Advanced" fields={fields} isExpandedOnLoad>
      <AppFormFieldJSONV2 name="parameters" mode="code" />
    </AppFormSection>,
  );
  write('{"limit": ');
  fireEvent.click(screen.getByText("Advanced"));
  expect(editor()).toBeNull();
  await save();
  expect(onSubmit).not.toHaveBeenCalled();
  screen.getByText("1 to correct");
  await waitFor(() => expect(editor().textContent).toBe('{"limit": '));
});

it("as a text, too, it is sent only when it can be read", async () => {
  await showForm(<AppFormFieldJSON name="parameters" />);
  write("[1,");
  await save();
  expect(onSubmit).not.toHaveBeenCalled();
  screen.getByText(/^Line 1: /);
  write("[1, 2]");
  await save();
  expect(onSubmit).toHaveBeenCalledWith({ parameters: "[1, 2]" }, true);
});
