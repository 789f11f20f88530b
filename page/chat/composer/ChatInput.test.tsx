import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { fakeMicrophone } from "@page/controls/speech/testing/fakeMicrophone";
import type { Workspace } from "@page/data/model/workspaces";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { MediaService } from "@page/data/services/MediaService";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { signInAs } from "@page/data/testing/signInAs";
import { FrameStage } from "@page/frame/testing/FrameStage";
import { userIds, workspaceIds } from "@platform/seed/ids";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { beforeAll, expect, it, type MockInstance, onTestFinished, vi } from "vitest";
import { ChatDraft } from "../ChatDraft";
import { ChatInput } from "./ChatInput";
import type { ChatInputProps } from "./ChatInputProps";

const workspaceid = workspaceIds.support;
let workspaces: Workspace[];

beforeAll(async () => {
  await signInAs("samir");
  const answers = await WorkspaceService.getWorkspacesByUserID(userIds.samir);
  workspaces = answers.flatMap(({ data }) => data.getWorkspace ?? []);
});
fakeMicrophone();

const customPrompts = [
  { id: "1", interpolationString: "Answer in Dutch.", availableToAgents: ["a"], workspaceID: workspaceid },
];
const everything: ChatInputProps = {
  primaryAgentId: "a",
  agentMode: "retriever",
  allowImagesUpload: true,
  allowAudiosUpload: true,
  allowVideosUpload: true,
  allowFileUpload: true,
};

function open(props: ChatInputProps = {}) {
  const view = (more: ChatInputProps = {}) => (
    <ToastProvider>
      <FrameStage user={{ id: userIds.samir }} state={{ workspaces, activeWorkspaceID: workspaceid, customPrompts }}>
        <ChatInput {...everything} {...props} {...more} />
      </FrameStage>
    </ToastProvider>
  );
  const { rerender, unmount } = render(view());
  return { change: (more: ChatInputProps) => rerender(view(more)), unmount };
}
const field = () => screen.getByRole<HTMLTextAreaElement>("textbox");
const type = (value: string) => fireEvent.input(field(), { target: { value } });
const press = (key: string, more = {}) => fireEvent.keyDown(field(), { key, ...more });
const click = (name: string) => fireEvent.click(screen.getByRole("button", { name }));
const pick = (label: string, ...files: File[]) => fireEvent.change(screen.getByLabelText(label), { target: { files } });
const drop = (...files: File[]) => fireEvent.drop(field(), { dataTransfer: { types: ["Files"], files } });
const file = (name: string, size = 10, mimeType = "") => {
  const made = new File(["x"], name, { type: mimeType });
  Object.defineProperty(made, "size", { value: size });
  return made;
};

/** Replaces a service whose answers the test gives when it wants to. */
function answerLater<Reply>(service: MockInstance<(...args: never[]) => Promise<Reply>>) {
  let answer: (reply: Reply) => void = () => {};
  service.mockReturnValue(
    new Promise<Reply>((resolve) => {
      answer = resolve;
    }),
  );
  return answer;
}

it("sends by Enter and by its button, and begins a new line with Shift", () => {
  const onSend = vi.fn();
  open({ onSend });
  type("first");
  press("Enter", { shiftKey: true });
  expect(onSend).not.toHaveBeenCalled();
  press("Enter");
  type("second ");
  click("Send");
  click("Send");
  expect(onSend.mock.calls).toEqual([["first"], ["second "]]);
  expect(field().value).toBe("");
  expect(document.activeElement).toBe(field());
});

it("gives a text back that was not sent, before what was written since", async () => {
  const onSend = vi.fn(async () => false);
  open({ onSend });
  type("is the server running?");
  press("Enter");
  await expect.poll(() => field().value).toBe("is the server running?");
  press("Enter");
  type("and the other one?");
  field().setSelectionRange(3, 3);
  await expect.poll(() => field().value).toBe("is the server running?\nand the other one?");
  expect(field().selectionStart).toBe("is the server running?\nand".length);
});

it("waits with a text that comes back until the input method has put its word together", async () => {
  open({ onSend: async () => false });
  type("first");
  press("Enter");
  fireEvent.compositionStart(field());
  type("ni");
  await act(async () => {});
  expect(field().value).toBe("ni");
  fireEvent.compositionEnd(field());
  expect(field().value).toBe("first\nni");
});

it("refuses more than 30000 characters", () => {
  const onSend = vi.fn();
  open({ onSend });
  type("x".repeat(30_001));
  press("Enter");
  expect(screen.getByRole("alert").textContent).toBe("Maximum 30K characters allowed");
  type("x".repeat(30_000));
  press("Enter");
  expect(onSend).toHaveBeenCalledOnce();
});

it("sends nothing while an answer is written, and cancels once that has a text", () => {
  const onSend = vi.fn();
  const onCancel = vi.fn();
  const { change } = open({ onSend, onCancel, isStreaming: true, isLastMessageEmpty: true });
  type("wait");
  expect(press("Enter")).toBe(true);
  click("Cancel");
  expect([onSend, onCancel].map((call) => call.mock.calls.length)).toEqual([0, 0]);
  change({ isLastMessageEmpty: false });
  click("Cancel");
  expect(onCancel).toHaveBeenCalledOnce();
  change({ isPlannerAcceptingFeedback: true });
  press("Enter");
  expect(onSend).toHaveBeenCalledExactlyOnceWith("wait");
});

it("puts a prompt and a tool into the text where they were named", () => {
  const onSend = vi.fn();
  open({ onSend });
  fireEvent.input(field(), { target: { value: "@dut and so on", selectionStart: 4, selectionEnd: 4 } });
  press("Enter");
  expect([field().value, field().selectionStart]).toEqual(["Answer in Dutch. and so on", 16]);
  type("~chart");
  fireEvent.click(screen.getByText("Charting"));
  expect(field().value).toBe("charting");
  type("write to @nobody");
  press("Enter");
  expect(onSend).toHaveBeenCalledExactlyOnceWith("write to @nobody");
});

it("puts a prompt in as if it was typed, so that the browser can undo it", () => {
  const typed: unknown[] = [];
  const execCommand = (command: string, _: boolean, text: string) =>
    typed.push(command, field().value.slice(field().selectionStart, field().selectionEnd), text);
  Object.assign(document, { execCommand });
  onTestFinished(() => void Reflect.deleteProperty(document, "execCommand"));
  open();
  type("Please @dut");
  press("Enter");
  expect(typed).toEqual(["insertText", "@dut", "Answer in Dutch."]);
});

it("uploads what is picked and hands over its keys and addresses", async () => {
  const onFilesUploaded = vi.fn();
  open({ onFilesUploaded });
  pick("Upload files", new File(["terms"], "Halden (2026).pdf"), new File(["lanes"], "lanes.csv"));
  expect(field().placeholder).toBe("Uploading file...");
  await expect.poll(() => onFilesUploaded.mock.calls.length).toBe(1);
  const [keys, addresses] = onFilesUploaded.mock.calls[0];
  expect(keys).toEqual([
    expect.stringMatching(RegExp(`^imported_doc_files/${workspaceid}/\\d{13}Halden2026.pdf$`)),
    expect.stringMatching(/lanes\.csv$/),
  ]);
  await expect((await fetch(addresses[0])).text()).resolves.toBe("terms");
  await expect.poll(() => field().placeholder).toBe("Ask me anything...");
});

it("names a video before its address", async () => {
  const told: unknown[] = [];
  open({ onVideoUploaded: (key) => told.push(key), setVideoUrl: (address) => told.push(address) });
  pick("Upload video", new File(["film"], "tent.mp4", { type: "video/mp4" }));
  await expect.poll(() => told).toHaveLength(2);
  expect(told).toEqual([expect.stringMatching(/^imported_video_files\/.*tent\.mp4$/), expect.stringMatching(/^http/)]);
});

it("attaches nothing of a batch of which a part fails, says so and tries again", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const onFilesUploaded = vi.fn();
  open({ onFilesUploaded });
  vi.spyOn(DocumentFilesService, "downloadUrlGeneration").mockResolvedValueOnce({ ok: false, data: null });
  pick("Upload files", new File(["a"], "a.txt"), new File(["b"], "b.txt"));
  await expect.poll(() => vi.mocked(console.error).mock.calls[0]?.[0]).toBe("Upload error:");
  expect((await screen.findByRole("alert")).textContent).toContain('"a.txt", "b.txt" could not be attached.');
  expect(onFilesUploaded).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText("Try again"));
  await expect.poll(() => onFilesUploaded.mock.calls[0]?.[0]).toHaveLength(2);
  expect(screen.queryByRole("alert")).toBeNull();
});

it.each([
  {
    what: "a large file",
    run: () => pick("Upload files", file("a.pdf", 20 * 1024 ** 2 + 1)),
    text: "File a.pdf size exceeds 20MB. Please upload a smaller file.",
  },
  {
    what: "a large dropped file",
    run: () => drop(file("a.pdf", 20 * 1024 ** 2 + 1)),
    text: 'File "a.pdf" exceeds the maximum size of 20 MB. Please upload a smaller file.',
  },
  {
    what: "six files",
    run: () => pick("Upload files", ..."123456".split("").map((name) => file(`${name}.txt`))),
    text: "File limit exceeded. Maximum 5 files allowed.",
  },
  {
    what: "a large video",
    run: () => pick("Upload video", file("a.mp4", 50 * 1024 ** 2 + 1)),
    text: "File size exceeds 50MB. Please upload a smaller video.",
  },
  {
    what: "a large dropped video",
    run: () => drop(file("a.mkv", 50 * 1024 ** 2 + 1)),
    text: "Video file size exceeds 50MB. Please upload a smaller video.",
  },
  {
    what: "a type that no message can carry",
    run: () => drop(file("b.exe")),
    text: '"b.exe" cannot be attached: the agent does not take files of this type.',
  },
  {
    what: "such a type from the picker",
    run: () => pick("Upload images", file("a.tiff")),
    text: '"a.tiff" cannot be attached: the agent does not take files of this type.',
  },
  {
    what: "a long name",
    run: () => pick("Upload files", file(`${"a".repeat(97)}.pdf`)),
    text: "File name can not be more than 100 characters.",
  },
])("refuses $what", async ({ run, text }) => {
  const askForAddress = vi.spyOn(TrainingDataService, "bulkImportUrlGeneration");
  open();
  run();
  expect((await screen.findByRole("alert")).textContent).toBe(text);
  expect(askForAddress).not.toHaveBeenCalled();
});

it("keeps the limit of five files when a failed one is tried again", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const onFilesUploaded = vi.fn();
  const { change } = open({ onFilesUploaded });
  vi.spyOn(DocumentFilesService, "downloadUrlGeneration").mockResolvedValueOnce({ ok: false, data: null });
  drop(new File(["a"], "a.txt"));
  const again = await screen.findByText("Try again");
  change({ fileUrls: [..."12345"] });
  fireEvent.click(again);
  await screen.findByText("File limit exceeded. Maximum 5 files allowed.");
  change({ fileUrls: [] });
  fireEvent.click(screen.getByText("Try again"));
  await expect.poll(() => onFilesUploaded.mock.calls.length).toBe(1);
});

it("gives up an upload when its chat is left, and begins anew when the user comes back", async () => {
  const onFilesUploaded = vi.fn();
  const draft = new ChatDraft();
  const ask = vi.spyOn(TrainingDataService, "bulkImportUrlGeneration");
  const answer = answerLater(ask);
  const send = vi.spyOn(XMLHttpRequest.prototype, "send");
  const { unmount } = open({ onFilesUploaded, draft });
  drop(new File(["a"], "a.txt"));
  unmount();
  answer({ ok: true, data: { body: '{"uploadURL":"https://files.example"}' } });
  await act(async () => {});
  expect([onFilesUploaded, send].map((call) => call.mock.calls.length)).toEqual([0, 0]);
  ask.mockRestore();
  open({ onFilesUploaded, draft });
  expect(field().placeholder).toBe("Uploading file...");
  await expect.poll(() => onFilesUploaded.mock.calls[0]?.[0]).toEqual([expect.stringMatching(/a\.txt$/)]);
});

it("takes a pasted image, but only where the user may write", async () => {
  const onFilesUploaded = vi.fn();
  const { change } = open({ onFilesUploaded, canInteractWithChat: false });
  const image = new File(["i"], "image.png", { type: "image/png" });
  const paste = (...types: string[]) =>
    fireEvent.paste(document.body, {
      clipboardData: { items: types.map((type) => ({ type, getAsFile: () => image })) },
    });
  expect(paste("image/png")).toBe(true);
  change({ canInteractWithChat: true });
  expect(paste("text/plain")).toBe(true);
  // These are the types under which a spreadsheet copies its cells.
  expect(paste("text/plain", "text/html", "image/png")).toBe(true);
  expect(paste("text/html", "image/png")).toBe(false);
  await expect.poll(() => onFilesUploaded.mock.calls.length).toBe(1);
});

async function dictate() {
  click("Transcribe");
  await Promise.resolve();
  expect(field().placeholder).toBe("Listening...");
  await act(async () => {});
  click("Stop recording");
}
const transcript = "How long can a customer return something?";

it("writes down what was said behind what was written", async () => {
  const onSend = vi.fn();
  open({ onSend });
  type("Karin asks: ");
  await dictate();
  await expect.poll(() => field().value).toBe(`Karin asks: ${transcript}`);
  expect(onSend).not.toHaveBeenCalled();
});

it("sends what was said at once in voice mode, and never from a chat that was left", async () => {
  const onSend = vi.fn();
  const process = vi.spyOn(MediaService, "processAudio");
  const { unmount } = open({ onSend, isAutoReplyMode: true });
  await dictate();
  await expect.poll(() => onSend.mock.calls).toEqual([[transcript]]);
  const answer = answerLater(process);
  await dictate();
  await expect.poll(() => process.mock.calls.length).toBe(2);
  unmount();
  answer({ ok: true, data: { contents: "too late" } });
  await act(async () => {});
  expect(onSend).toHaveBeenCalledOnce();
});

it("keeps a recording that could not be written down, and tries it again on request", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  vi.spyOn(MediaService, "processAudio").mockResolvedValueOnce({ ok: false, data: null });
  open();
  type("Karin asks: ");
  await dictate();
  await screen.findByText("Your recording is not written down yet.");
  fireEvent.click(screen.getByText("Try again"));
  await expect.poll(() => field().value).toBe(`Karin asks: ${transcript}`);
  expect(screen.queryByText("Try again")).toBeNull();
});

it("writes down what was being said when the user left, once they are back, and sends it only on request", async () => {
  const onSend = vi.fn();
  const draft = new ChatDraft();
  const { unmount } = open({ draft, onSend, autoVoiceMode: true });
  type("Karin asks: ");
  click("Transcribe");
  await act(async () => {});
  unmount();
  open({ draft, onSend, autoVoiceMode: true });
  await expect.poll(() => field().value).toBe(`Karin asks: ${transcript}`);
  expect(onSend).not.toHaveBeenCalled();
});

it.each([
  {
    what: "an upload",
    silence: () => vi.spyOn(XMLHttpRequest.prototype, "send").mockReturnValue(),
    begin: async () => drop(new File(["a"], "a.txt")),
    notice: '"a.txt" could not be attached.',
  },
  {
    what: "a transcript",
    silence: () => vi.spyOn(MediaService, "processAudio").mockReturnValue(new Promise(() => {})),
    begin: dictate,
    notice: "Your recording is not written down yet.",
  },
])("lets the user write and send on when $what gets no answer for a minute", async ({ silence, begin, notice }) => {
  vi.spyOn(console, "error").mockReturnValue();
  const asked = silence();
  const onSend = vi.fn();
  open({ onSend });
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  await begin();
  await expect.poll(() => asked.mock.calls.length).toBe(1);
  await vi.advanceTimersByTimeAsync(60_000);
  await expect.poll(() => screen.queryByText(notice)).toBeTruthy();
  type("on");
  press("Enter");
  expect(onSend).toHaveBeenCalledExactlyOnceWith("on");
});
