import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { VoiceFileField } from "./VoiceFileField";

const limit = 10 * 1024 * 1024;
const fileOf = (size: number) => Object.defineProperty(new File(["a"], "voice.mp3"), "size", { value: size });

it("takes a file of ten megabytes and refuses a larger one until another is set or removed", () => {
  const onFileSelection = vi.fn();
  const field = (audioPath?: string) => (
    <ToastProvider>
      <VoiceFileField audioPath={audioPath} onFileSelection={onFileSelection} />
    </ToastProvider>
  );
  const { container, rerender } = render(field());
  const choose = (size: number) =>
    fireEvent.change(container.querySelector("input") as HTMLInputElement, { target: { files: [fileOf(size)] } });

  choose(limit + 1);
  expect(onFileSelection).not.toHaveBeenCalled();
  expect(screen.getAllByText("File size exceeds 10MB. Please upload a smaller audio file.")).toHaveLength(2);
  choose(limit);
  expect(onFileSelection).toHaveBeenCalledTimes(1);

  rerender(field("imported_audio_files/w/voice.mp3"));
  screen.getByText("Voice file: voice.mp3");
  fireEvent.click(screen.getByRole("button", { name: "Remove" }));
  expect(onFileSelection).toHaveBeenLastCalledWith(null);
  rerender(field());
  screen.getByText("No voice file selected");
});

it.each([
  [{ isFileUploadInProgress: true, fileUploadProgress: 40 }, "Upload progress: 40%"],
  [{ isFileUploadInProgress: true, fileUploadProgress: 100 }, "No voice file selected"],
  [{ isVoiceRecordingInProgress: true, audioPath: "imported_audio_files/w/a.wav" }, "Recording voice..."],
])("with %o shows %s", (props, text) => {
  render(<VoiceFileField {...props} />);
  screen.getByText(text);
});
