import { createFormPlace, FormPlaceContext } from "@kit/foundation/unsavedChanges";
import { MediaService } from "@page/data/services/MediaService";
import * as uploads from "@page/data/services/uploadFile";
import { act, renderHook } from "@testing-library/react";
import type { ReactNode } from "react";
import { expect, it, vi } from "vitest";
import { fakeMicrophone } from "./testing/fakeMicrophone";
import { useAudioTranscription } from "./useAudioTranscription";

const microphone = fakeMicrophone();

it("tells every result, also the same words again", async () => {
  const stored = vi
    .spyOn(uploads, "uploadFile")
    .mockImplementation(async (_file, { importType, filename }) => ({ key: `${importType}/${filename}`, address: "" }));
  const process = vi
    .spyOn(MediaService, "processAudio")
    .mockResolvedValue({ ok: true, data: { contents: { text: "Next" } } });
  const onTranscript = vi.fn();
  const { result } = renderHook(() => useAudioTranscription({ onTranscript }));

  for (const _ of [1, 2]) {
    await act(() => result.current.startRecording());
    expect(result.current.isRecording).toBe(true);
    await act(async () => result.current.stopRecording());
  }
  expect(onTranscript.mock.calls).toEqual([["Next"], ["Next"]]);
  expect(result.current).toMatchObject({ transcript: "Next", isRecording: false, recordedUrl: "" });
  const { filename } = stored.mock.calls[1][1];
  expect(process.mock.calls[1][0].data.audio_file).toBe(`imported_audio_files/${filename}`);
});

it("keeps what was being said when the user left, until they are back", async () => {
  vi.spyOn(uploads, "uploadFile").mockResolvedValue({ key: "a.wav", address: "" });
  vi.spyOn(MediaService, "processAudio").mockResolvedValue({ ok: true, data: { contents: "Next" } });
  const onTranscript = vi.fn();
  const owner = { recordings: [] };
  const dictate = () => renderHook(() => useAudioTranscription({ onTranscript, owner }));
  const first = dictate();
  await act(() => first.result.current.startRecording());
  first.unmount();
  expect(onTranscript).not.toHaveBeenCalled();
  dictate();
  await expect.poll(() => onTranscript.mock.calls).toEqual([["Next"]]);
  expect(owner.recordings).toEqual([]);
});

it("lets go of a microphone that is ready only after the user has stopped", async () => {
  const { result } = renderHook(() => useAudioTranscription());
  await act(async () => {
    const start = result.current.startRecording();
    result.current.stopRecording();
    expect(await start).toBe(false);
  });
  expect([result.current.isRecording, microphone.isHeld]).toEqual([false, false]);
});

it("makes one recording at a time", async () => {
  const listen = vi.spyOn(navigator.mediaDevices, "getUserMedia");
  const { result } = renderHook(() => useAudioTranscription());
  await act(() => result.current.startRecording());
  expect(await act(() => result.current.startRecording())).toBe(true);
  expect(listen).toHaveBeenCalledOnce();
});

it("has the browser ask before the page goes while somebody speaks", async () => {
  const { result } = renderHook(() => useAudioTranscription({ owner: { recordings: [] } }));
  /** Counts the questions before a reload. Other parts of the page may ask them, too. */
  function countQuestions() {
    const leaving = new Event("beforeunload", { cancelable: true });
    const ask = vi.spyOn(leaving, "preventDefault");
    dispatchEvent(leaving);
    return ask.mock.calls.length;
  }
  const others = countQuestions();
  await act(() => result.current.startRecording());
  expect(countQuestions()).toBe(others + 1);
});

it("asks whoever would leave a recording behind that no owner keeps", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  vi.spyOn(uploads, "uploadFile").mockRejectedValue(new Error("The network is gone"));
  const place = createFormPlace();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <FormPlaceContext value={place}>{children}</FormPlaceContext>
  );
  const { result } = renderHook(() => useAudioTranscription(), { wrapper });
  const holdsChanges = () => [...place.parts].some(({ hasChanges }) => hasChanges());
  expect(holdsChanges()).toBe(false);
  await act(() => result.current.startRecording());
  expect(holdsChanges()).toBe(true);
  await act(async () => result.current.stopRecording());
  expect([result.current.waitingCount, holdsChanges()]).toEqual([1, true]);
  act(() => result.current.dropRecordings());
  expect(holdsChanges()).toBe(false);
});
