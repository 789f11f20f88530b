import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { act, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { fakeMicrophone } from "./testing/fakeMicrophone";
import { VoiceRecorderButton } from "./VoiceRecorderButton";

const microphone = fakeMicrophone();
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const press = () => act(async () => void fireEvent.click(screen.getByRole("button")));
const wait = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));

it("hands over one recording and lets the microphone go", async () => {
  microphone.formats = ["audio/ogg"];
  const onRecordingCompleted = vi.fn();
  render(<VoiceRecorderButton onRecordingCompleted={onRecordingCompleted} />);
  await press();
  expect(microphone.isHeld).toBe(true);
  await press();
  expect(onRecordingCompleted).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ size: 5, type: "audio/ogg" }),
    "blob:recording",
  );
  expect(microphone.isHeld).toBe(false);
  expect(screen.getByRole("button", { name: "Record" })).toBeDefined();
});

it("ends after ten minutes", async () => {
  const onForcedStop = vi.fn();
  const onRecordingCompleted = vi.fn();
  render(<VoiceRecorderButton onForcedStop={onForcedStop} onRecordingCompleted={onRecordingCompleted} />);
  await press();
  await wait(600);
  expect(onForcedStop).not.toHaveBeenCalled();
  await wait(60);
  expect([onForcedStop, onRecordingCompleted].map((call) => call.mock.calls.length)).toEqual([1, 1]);
});

it.each([
  { voiceSensitivity: "low", isSilent: true },
  { voiceSensitivity: "medium", isSilent: false },
  { voiceSensitivity: "anything", isSilent: false },
])("counts a level of 10 as silence at '$voiceSensitivity': $isSilent", async ({ voiceSensitivity, isSilent }) => {
  microphone.magnitude = 10;
  const onRecordingCompleted = vi.fn();
  render(
    <VoiceRecorderButton
      autoVoiceMode
      voiceSensitivity={voiceSensitivity}
      onRecordingCompleted={onRecordingCompleted}
    />,
  );
  await press();
  await wait(0.9);
  expect(onRecordingCompleted).not.toHaveBeenCalled();
  await wait(0.3);
  expect(onRecordingCompleted).toHaveBeenCalledTimes(isSilent ? 1 : 0);
});

it.each([
  { refuse: () => microphone.formats.pop(), reason: "The recording could not be started." },
  { refuse: () => (microphone.refusal = "NotAllowedError"), reason: /^The microphone may not be used/ },
])("says why there is no recording, and is idle again: $reason", async ({ refuse, reason }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  refuse();
  const onRecordingFailed = vi.fn();
  render(<VoiceRecorderButton onRecordingFailed={onRecordingFailed} />, { wrapper: ToastProvider });
  await press();
  expect(screen.getByText(reason)).toBeDefined();
  expect(onRecordingFailed).toHaveBeenCalledOnce();
  expect(screen.getByRole("button", { name: "Record" })).toBeDefined();
});

it("drops the recording when it goes away", async () => {
  const onRecordingCompleted = vi.fn();
  const { unmount } = render(<VoiceRecorderButton onRecordingCompleted={onRecordingCompleted} />);
  await press();
  unmount();
  expect(microphone.isHeld).toBe(false);
  expect(onRecordingCompleted).not.toHaveBeenCalled();
});
