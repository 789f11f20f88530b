import { leavePageByPress } from "@kit/foundation/unsavedChanges";
import { DefaultBackOptionComponent } from "@kit/menus/DefaultBackOptionComponent";
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { useEffect, useState } from "react";
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppForm } from "./AppForm";
import { AppSubmitButton } from "./AppSubmitButton";
import { DiscardQuestion } from "./DiscardQuestion";
import { AppFormCodeEditor } from "./fields/AppFormCodeEditor";
import { AppFormField } from "./fields/AppFormField";
import { useFormCell } from "./formState";
// Loaded before the first question, so that no test waits for it.
import "@kit/windows/modal/ModalWindow";
import "@kit/fields/code/CodeEditor";

/** Fills in a field without the user. */
function Preset() {
  const cell = useFormCell();
  useEffect(() => cell().setFieldValue("language", "en"), [cell]);
  return null;
}

interface EditorProps {
  /** Returns true when the values are stored. */
  save: () => boolean | Promise<boolean>;
  navigateBack: () => void;
}

/** An editor with a row above its form that leads back, and a link that leads elsewhere. */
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
/** Returns false when the browser asks first. */
const reload = () => window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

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

describe("during a save without an answer", () => {
  const leave = vi.fn();
  let answer = (_isSaved: boolean) => {};
  const wait = (durationMs: number) => act(() => vi.advanceTimersByTimeAsync(durationMs));
  const isAsked = () => screen.queryByRole("dialog") !== null;
  async function answerLate(isSaved: boolean) {
    await act(async () => answer(isSaved));
    await wait(1000);
  }

  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    leave.mockReset();
    render(<Editor save={() => new Promise((resolve) => (answer = resolve))} navigateBack={leave} />);
    type("b");
    await press("Save");
    await press("Back");
    return () => void vi.useRealTimers();
  });

  it.each([
    { isSaved: true, leads: "leads back once it has ended" },
    { isSaved: false, leads: "keeps every word when it fails" },
  ])("nothing is asked at first, and the way back $leads", async ({ isSaved }) => {
    await press("Back");
    await wait(4000);
    expect(isAsked()).toBe(false);
    await answerLate(isSaved);
    expect(leave).toHaveBeenCalledTimes(isSaved ? 1 : 0);
    expect(isAsked()).toBe(false);
    expect(screen.getByLabelText<HTMLInputElement>("Name").value).toBe("b");
  });

  it("after five seconds the way back asks, and a late answer still leads there", async () => {
    await wait(3000);
    await press("Back");
    await wait(2000);
    expect(isAsked()).toBe(true);
    await answerLate(true);
    // The window needs some frames to close.
    await vi.waitFor(() => expect(isAsked()).toBe(false));
    expect(leave).toHaveBeenCalledOnce();
  });

  it("a reload, which would end the save, asks until it has ended", async () => {
    expect(reload()).toBe(false);
    await answerLate(true);
    expect(reload()).toBe(true);
  });

  it("the question stays when the save fails meanwhile", async () => {
    await wait(5000);
    await answerLate(false);
    expect(leave).not.toHaveBeenCalled();
    await press("Discard");
    expect(leave).toHaveBeenCalledOnce();
  });

  it.each([
    { word: "Discard", times: 1 },
    { word: "Keep editing", times: 0 },
  ])("a late answer changes nothing after $word", async ({ word, times }) => {
    await wait(5000);
    await press(word);
    await answerLate(true);
    expect(leave).toHaveBeenCalledTimes(times);
  });

  it("whoever writes on stays, and is not asked", async () => {
    fireEvent.input(screen.getByLabelText("Name"), { target: { value: "bc" } });
    await wait(5000);
    expect(isAsked()).toBe(false);
    await answerLate(true);
    expect(leave).not.toHaveBeenCalled();
  });

  it("nobody is asked on the next screen", async () => {
    cleanup();
    await wait(5000);
    render(<Editor save={() => true} navigateBack={leave} />);
    expect(isAsked()).toBe(false);
  });
});

it("a reload asks too", () => {
  render(<Editor save={() => true} navigateBack={() => {}} />);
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
