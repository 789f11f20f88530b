import "./answerer/AnswererScreen";
import "./generator/ContentCreatorScreen";
import "./parser/NLPTrainerScreen";
import "@kit/windows/modal/ModalWindow";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { fakeMicrophone } from "@page/controls/speech/testing/fakeMicrophone";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { openPage } from "@page/frame/testing/openPage";
import { appSwitches } from "@page/state/appSettings";
import { workspaceIds } from "@platform/seed/ids";
import { act, fireEvent, screen, waitFor, within } from "@testing-library/react";
import { Editor, Transforms } from "slate";
import { ELEMENT_TO_NODE } from "slate-dom";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { untilWritten } from "./testing/screenActions";

const asDelivered = structuredClone(appSwitches);
afterEach(() => void Object.assign(appSwitches, asDelivered));

const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));

/** The passage is the first editor on the screen, the questions are the second. */
async function editors() {
  const surfaces = await screen.findAllByRole("textbox", { name: "Document" });
  return surfaces.map((surface) => ELEMENT_TO_NODE.get(surface) as QuantumEditor);
}
const write = (editor: QuantumEditor | undefined, text: string) =>
  act(async () => editor && Transforms.insertText(editor, text, { at: Editor.end(editor, []) }));

it.each(["nlp", "answerer", "generator"])("shows what the platform is asked: %s", async (path) => {
  Object.assign(appSwitches, { isShowRequestEnabled: true });
  await openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/${path}`, width: 1400 });
  fireEvent.click(await screen.findByRole("button", { name: "Show Request" }));
  within(await screen.findByRole("dialog", { name: "Details" })).getByText("Details");
});

it("answers questions about a passage, in one text", async () => {
  Object.assign(appSwitches, { isTopicModeOn: false });
  await openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/answerer` });
  const [passage, questions] = await editors();
  await write(questions, "How long can a tent be returned?");
  press("Analyse");
  await screen.findByText("Can't answer because the passage has less than 3 words");
  await write(passage, "A tent can be returned within sixty days.");
  press("Analyse");
  await untilWritten();
  await waitFor(() => expect(document.querySelector("[aria-label=Output]")?.textContent).toContain("sixty days"));
  expect(await platform.requests("/ai/answerer")).toMatchObject([
    { body: { type: "passage", passage: expect.stringContaining("A tent can be returned within sixty days.") } },
  ]);
});

it("has the platform ask about a passage, and shows the questions with their answers", async () => {
  Object.assign(appSwitches, { isTopicModeOn: false, isAIQuestionsEnabled: true });
  const { id } = await platform.copyWorkspace();
  await signInAs("olivia");
  await WorkspaceService.updateWorkspace(id, ({ parsingConfig }) => ({
    parsingConfig: { ...parsingConfig, answerAsNER: true },
  }));
  await openPage({ as: "owner", address: `/workspaces/${id}/answerer` });
  const [passage] = await editors();
  await write(passage, "How long can a tent be returned, and who pays for that?");
  fireEvent.click(await screen.findByRole("switch", { name: "AI questions" }));
  await screen.findByRole("combobox", { name: "Filter questions by NER" });
  press("Analyse");
  await screen.findByText("Transformation completed");
  await screen.findByText("How long can a customer return something?");
  await screen.findByText(/^A return is possible for sixty days/);
  expect(screen.getByRole("button", { name: "Analyse" })).toHaveProperty("disabled", true);
  press("Clear");
  await waitFor(() => expect(screen.queryByText("How long can a customer return something?")).toBeNull());
  expect(await platform.requests("/ai/questioner")).toMatchObject([
    { body: { type: "passage", forceQuestions: true } },
  ]);
});

it("keeps no answer beside the questions that the platform has written", async () => {
  Object.assign(appSwitches, { isTopicModeOn: false, isAIQuestionsEnabled: true });
  await openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/answerer` });
  const [passage, questions] = await editors();
  await write(passage, "A tent can be returned within sixty days.");
  await write(questions, "How long can a tent be returned? fail half way");
  press("Analyse");
  await screen.findByText(/stopped half-way/);
  await untilWritten();
  fireEvent.click(await screen.findByRole("switch", { name: "AI questions" }));
  press("Analyse");
  await screen.findByText("Transformation completed");
  expect(document.querySelector("[aria-label=Output]")?.textContent).toMatch(/^Analysis output/);
});

it.each([
  { fault: "no answer in time", disturbance: { effect: "reply", reply: { status: 504, json: {} } } },
  { fault: "a failure", disturbance: { effect: "fail" } },
])("says that the platform could not write questions: $fault", async ({ disturbance }) => {
  vi.spyOn(console, "error").mockReturnValue();
  Object.assign(appSwitches, { isTopicModeOn: false, isAIQuestionsEnabled: true });
  await openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/answerer` });
  const [passage] = await editors();
  await write(passage, "A tent can be returned within sixty days.");
  fireEvent.click(await screen.findByRole("switch", { name: "AI questions" }));
  await platform.disturb("/ai/questioner", disturbance);
  press("Analyse");
  await screen.findByText("The platform could not answer");
});

describe("dictating a prompt", () => {
  const microphone = fakeMicrophone();
  beforeEach(() => Object.assign(appSwitches, { isPromptDictationEnabled: true }));
  const open = () => openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/generator` });

  it("says that there is no microphone, and offers to try again", async () => {
    vi.spyOn(console, "error").mockReturnValue();
    await open();
    microphone.refusal = "NotFoundError";
    fireEvent.click(await screen.findByRole("button", { name: "Dictate" }));
    await screen.findByText("No microphone was found.");
    await screen.findByRole("button", { name: "Dictate" });
  });

  it("keeps a recording that could not be transcribed, and asks before it is lost", async () => {
    vi.spyOn(console, "error").mockReturnValue();
    await open();
    await platform.disturb("/media/audio", { effect: "fail", times: 1 });
    fireEvent.click(await screen.findByRole("button", { name: "Dictate" }));
    await screen.findByText("Recording started");
    press("Stop dictation");
    await screen.findByText("Your recording is not written down yet.");
    expect(dispatchEvent(new Event("beforeunload", { cancelable: true }))).toBe(false);
    fireEvent.click(screen.getByText("Try again"));
    await screen.findByText("How long can a customer return something?");
    expect(screen.queryByText("Try again")).toBeNull();
  });
});

it("offers the tools for the look of a text, and those for what it means", async () => {
  Object.assign(appSwitches, { config: { testAnExample: { isCategoriesAndToolbarVisibile: true } } });
  await openPage({ as: "curator", address: `/workspaces/${workspaceIds.support}/nlp` });
  const format = await screen.findByRole("button", { name: "Format" });
  expect(screen.queryByRole("button", { name: "Bold" })).toBeNull();
  fireEvent.click(format);
  await screen.findByRole("button", { name: "Bold" });
});
