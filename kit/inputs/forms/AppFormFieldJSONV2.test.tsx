import { act, fireEvent, render, screen, waitFor } from "@testing-library/react";
import { createRef } from "react";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { AppFormHandle } from "./AppForm";
import { AppForms } from "./AppForms";

const { AppForm, AppFormField, AppFormFieldJSONV2, AppSubmitButton } = AppForms;

// The editor measures its text, which has no size here.
const range = Range.prototype as { getClientRects?: unknown };
beforeAll(() => {
  range.getClientRects = () => [];
});
afterAll(() => {
  delete range.getClientRects;
});

const editor = () => document.querySelector<HTMLElement>(".cm-content") as HTMLElement;
const saveButton = () => screen.getByRole<HTMLButtonElement>("button", { name: "Save" });

function replaceText(text: string) {
  act(() => editor().focus());
  fireEvent.keyDown(editor(), { key: "a", keyCode: 65, ctrlKey: true });
  fireEvent.paste(editor(), { clipboardData: { getData: () => text } });
  fireEvent.blur(editor());
}

it("keeps the form from being sent until its text parses", async () => {
  const onSubmit = vi.fn();
  const ref = createRef<AppFormHandle>();
  render(
    <AppForm ref={ref} initialValues={{ name: "a", parameters: { limit: 5 } }} onSubmit={onSubmit}>
      <AppFormField name="name" label="Name" />
      <AppFormFieldJSONV2 name="parameters" mode="code" />
      <AppSubmitButton title="Save" />
    </AppForm>,
  );
  await waitFor(() => expect(editor()).not.toBeNull(), { timeout: 10_000 });

  replaceText('{"limit": ');
  expect((await screen.findByRole("alert")).textContent).toBe("Invalid JSON");
  fireEvent.change(screen.getByRole("textbox", { name: "Name" }), { target: { value: "b" } });
  await act(async () => {});
  expect(screen.getByRole("alert").textContent).toBe("Invalid JSON");
  expect(saveButton().disabled).toBe(true);

  replaceText('{"limit": 6}');
  await waitFor(() => expect(saveButton().disabled).toBe(false));
  expect(screen.queryByRole("alert")).toBeNull();
  fireEvent.click(saveButton());
  await waitFor(() => expect(onSubmit).toHaveBeenCalledWith({ name: "b", parameters: { limit: 6 } }, true));

  replaceText("{");
  await screen.findByRole("alert");
  act(() => ref.current?.resetForm());
  await waitFor(() => expect(editor().textContent).toContain('"limit": 5'));
  expect(screen.queryByRole("alert")).toBeNull();
});
