/*
 * Runs the JSON field inside a real form and drives its editor through DOM events. One test
 * follows a text from broken to repaired to reset and checks the complaint, the save button and
 * the submitted values along the way. The other removes the field and mounts it again while the
 * form stays. Both wait for the editor's content element first, because it may not be there right
 * after rendering.
 */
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
// The stub sits on a prototype that everything in this environment shares, so it is taken away
// again.
afterAll(() => {
  delete range.getClientRects;
});

const editor = () => document.querySelector<HTMLElement>(".cm-content") as HTMLElement;
// By their texts: to look for a role means to measure the whole editor each time.
const saveButton = () => screen.getByText("Save").closest("button") as HTMLButtonElement;
const complaint = () => screen.queryByText("Invalid JSON");

/**
 * Ctrl+A selects the old text first, so the paste replaces it; without that the new text would be
 * added to the old.
 */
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
  await waitFor(() => expect(editor()).not.toBeNull());

  replaceText('{"limit": ');
  await screen.findByText("Invalid JSON");
  fireEvent.change(screen.getByLabelText("Name"), { target: { value: "b" } });
  // Lets the work started by the name change settle. Checked earlier, the complaint could still be
  // there only because nothing had run yet.
  await act(async () => {});
  expect(complaint()).not.toBeNull();
  expect(saveButton().disabled).toBe(true);

  replaceText('{"limit": 6}');
  await waitFor(() => expect(saveButton().disabled).toBe(false));
  expect(complaint()).toBeNull();
  fireEvent.click(saveButton());
  // The name typed while the JSON was broken is kept, and `parameters` arrives as a parsed value,
  // not as text.
  await waitFor(() => expect(onSubmit).toHaveBeenCalledWith({ name: "b", parameters: { limit: 6 } }, true));

  replaceText("{");
  await screen.findByText("Invalid JSON");
  // The reset raises `resetCount`, the key of the inner field. It mounts anew, which drops the
  // broken text and loads the initial limit of 5.
  act(() => ref.current?.resetForm());
  await waitFor(() => expect(editor().textContent).toContain('"limit": 5'));
  expect(complaint()).toBeNull();
});

it("shows what was typed when its section opens again", async () => {
  const form = (isSectionOpen: boolean) => (
    <AppForm initialValues={{ parameters: { limit: 5 } }} onSubmit={() => {}}>
      {isSectionOpen && <AppFormFieldJSONV2 name="parameters" mode="code" />}
    </AppForm>
  );
  const { rerender } = render(form(true));
  await waitFor(() => expect(editor()).not.toBeNull());
  replaceText('{"limit": 6}');
  // Unmounts the field but not the form, whose values keep the 6. The next mount starts from that
  // value, not from the initial 5.
  rerender(form(false));
  rerender(form(true));
  await waitFor(() => expect(editor().textContent).toContain('"limit": 6'));
});
