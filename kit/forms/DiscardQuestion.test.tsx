import { leavePageByPress } from "@kit/foundation/unsavedChanges";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { useEffect, useState } from "react";
import { expect, it, vi } from "vitest";
import { AppForm } from "./AppForm";
import { AppSubmitButton } from "./AppSubmitButton";
import { DiscardQuestion } from "./DiscardQuestion";
import { AppFormCodeEditor } from "./fields/AppFormCodeEditor";
import { AppFormField } from "./fields/AppFormField";
import { useFormCell } from "./formState";
// Loaded before the first question, so that no test waits for it.
import "@kit/windows/modal/ModalWindow";
import "@kit/fields/code/CodeEditor";

/** Fills in a field without anybody's doing. */
function Preset() {
  const cell = useFormCell();
  useEffect(() => cell().setFieldValue("language", "en"), [cell]);
  return null;
}

interface EditorProps {
  /** Gives true once the values are stored. */
  save: () => boolean | Promise<boolean>;
  navigateBack: () => void;
}

/** An editor above whose form a row leads back, and a link elsewhere. */
function Editor({ save, navigateBack }: EditorProps) {
  const [record, setRecord] = useState({ name: "a" });
  return (
    <>
      <DefaultBackOptionComponent isClickable sectionTitle="Back" navigateBack={navigateBack} />
      <AppForm
        initialValues={record}
        onSubmit={async (values) => {
          if (await save()) setRecord(values);
        }}
      >
        <AppFormField name="name" label="Name" />
        <Preset />
        <AppSubmitButton title="Save" forceEnabled />
      </AppForm>
      <button type="button" onClick={() => leavePageByPress(navigateBack)}>
        Chats
      </button>
      <DiscardQuestion />
    </>
  );
}

const type = (name: string) => fireEvent.change(screen.getByLabelText("Name"), { target: { value: name } });
const press = (title: string) => act(async () => void fireEvent.click(screen.getByText(title)));

it.each(["Back", "Chats"])("%s asks once before a changed form is thrown away", async (way) => {
  const navigateBack = vi.fn();
  render(<Editor save={() => false} navigateBack={navigateBack} />);
  await press(way);
  expect(navigateBack).toHaveBeenCalledOnce();

  type("b");
  await press(way);
  await press("Keep editing");
  expect(navigateBack).toHaveBeenCalledOnce();
  // A save that failed has saved nothing.
  await press("Save");
  await press(way);
  await press("Discard");
  expect(navigateBack).toHaveBeenCalledTimes(2);
});

it("does not ask once the record has what the form shows", async () => {
  const navigateBack = vi.fn();
  render(<Editor save={() => true} navigateBack={navigateBack} />);
  type("b");
  await press("Save");
  await press("Back");
  expect(navigateBack).toHaveBeenCalledOnce();
});

it("what the program opens by itself, as after a save, is not held back", () => {
  const navigateBack = vi.fn();
  render(<Editor save={() => true} navigateBack={navigateBack} />);
  type("b");
  leavePageByPress(navigateBack);
  expect(navigateBack).toHaveBeenCalledOnce();
});

it.each([
  { isSaved: true, leads: "leads back once it has ended" },
  { isSaved: false, leads: "keeps every word when it fails" },
])("during a slow save nothing is asked, and the way back $leads", async ({ isSaved }) => {
  const navigateBack = vi.fn();
  let answer = (_isSaved: boolean) => {};
  const save = () => new Promise<boolean>((resolve) => (answer = resolve));
  render(<Editor save={save} navigateBack={navigateBack} />);
  type("b");
  await press("Save");
  await press("Back");
  await press("Back");
  expect(screen.queryByRole("dialog")).toBeNull();
  expect(navigateBack).not.toHaveBeenCalled();

  vi.useFakeTimers();
  await act(async () => answer(isSaved));
  await act(() => vi.runAllTimersAsync());
  vi.useRealTimers();
  expect(navigateBack).toHaveBeenCalledTimes(isSaved ? 1 : 0);
  expect(screen.getByLabelText<HTMLInputElement>("Name").value).toBe("b");
});

it("a reload asks too", () => {
  render(<Editor save={() => true} navigateBack={() => {}} />);
  const reload = () => window.dispatchEvent(new Event("beforeunload", { cancelable: true }));
  expect(reload()).toBe(true);
  type("b");
  expect(reload()).toBe(false);
});

it("code counts as changed by what Tab puts in, and neither by its line ends nor by what was taken back", async () => {
  const leave = vi.fn();
  render(
    <AppForm initialValues={{ code: "a = 1\r\nb = 2\r\n", note: null }} onSubmit={() => {}}>
      <AppFormCodeEditor name="code" label="Code" showTextInputLabel />
      <AppFormField name="note" label="Note" />
      <AppSubmitButton title="Save" />
      <button type="button" onClick={() => leavePageByPress(leave)}>
        Chats
      </button>
      <DiscardQuestion />
    </AppForm>,
  );
  const code = await screen.findByRole("textbox", { name: "Code" });
  const isAsked = async () => {
    await press("Chats");
    return screen.queryByRole("dialog") !== null;
  };
  for (const text of ["x", ""]) fireEvent.change(screen.getByLabelText("Note"), { target: { value: text } });
  expect(screen.getByRole<HTMLButtonElement>("button", { name: "Save" }).disabled).toBe(true);
  expect(await isAsked()).toBe(false);
  fireEvent.keyDown(code, { key: "Tab", keyCode: 9 });
  expect(await isAsked()).toBe(true);
  expect(leave).toHaveBeenCalledOnce();
});
