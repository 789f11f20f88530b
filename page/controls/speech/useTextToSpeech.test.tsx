import { ToastProvider } from "@kit/windows/toast/ToastProvider";
import { MediaService } from "@page/data/services/MediaService";
import { act, renderHook, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { useTextToSpeech } from "./useTextToSpeech";

const play = vi.fn(async () => {});
beforeEach(() => {
  vi.spyOn(HTMLMediaElement.prototype, "play").mockImplementation(play);
  vi.spyOn(HTMLMediaElement.prototype, "pause").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
});
afterEach(() => {
  play.mockReset();
  vi.useRealTimers();
});

const players = () => [...document.querySelectorAll("audio")];
const spoken = (name: string) => ({ ok: true, data: { contents: [`https://files.example/${name}`] } });
const setUp = (autoPlay?: boolean) => renderHook(() => useTextToSpeech(autoPlay), { wrapper: ToastProvider });

it("plays an answer, and asks for the same one again only after its end", async () => {
  const generate = vi.spyOn(MediaService, "generateAudio").mockResolvedValue(spoken("a.wav"));
  const { result } = setUp();
  await act(async () => result.current.updateText("Hello", "chat", "message"));
  expect(generate.mock.calls[0][0].data).toMatchObject({ text: "Hello", chatid: "chat", lastMessageId: "message" });
  expect(result.current.isPlaying).toBe(true);
  await act(async () => result.current.updateText("Hello", "chat", "message"));
  expect(generate).toHaveBeenCalledOnce();

  act(() => void players()[0].dispatchEvent(new Event("ended")));
  expect([result.current.isPlaying, players()]).toEqual([false, []]);
  await act(async () => result.current.updateText("Hello", "chat", "message"));
  expect(generate).toHaveBeenCalledTimes(2);
  act(() => result.current.stopAudio());
  await act(async () => result.current.updateText("Hello", "chat", "message"));
  expect(generate).toHaveBeenCalledTimes(3);
});

it("plays one audio at a time", async () => {
  const { result } = setUp();
  act(() => result.current.listenToAudio("https://files.example/first.wav"));
  const [first] = players();
  act(() => result.current.listenToAudio("https://files.example/second.wav"));
  act(() => void first.dispatchEvent(new Event("ended")));
  expect(players().map(({ src }) => src)).toEqual(["https://files.example/second.wav"]);
  expect(result.current.isPlaying).toBe(true);
});

it("tells of an audio that cannot be played", async () => {
  play.mockRejectedValue(new Error("not supported"));
  const { result } = setUp();
  await act(async () => result.current.listenToAudio("https://files.example/a.wav"));
  expect(screen.getByRole("alert").textContent).toBe("Error playing audio");
  expect(result.current.isPlaying).toBe(false);
});

it.each([
  { seconds: 27, reply: { ok: false, data: null }, notice: /^Error while generating/ },
  { seconds: 29, reply: { ok: false, data: null }, notice: /^The audio generation is taking longer/ },
  { seconds: 29, reply: { ok: true, data: { contents: ["none"] } }, notice: /^Error while generating/ },
  { seconds: 40, reply: { ok: false, data: null }, notice: /^Error while generating/ },
])("after $seconds s with $reply shows $notice", async ({ seconds, reply, notice }) => {
  vi.useFakeTimers();
  vi.spyOn(MediaService, "generateAudio").mockImplementation(async () => {
    vi.setSystemTime(Date.now() + seconds * 1000);
    return reply;
  });
  const { result } = setUp();
  await act(async () => result.current.updateText("Hello"));
  expect(screen.getByText(notice)).toBeDefined();
  expect([result.current.isSpeechGettingProcessed, result.current.currentText]).toEqual([false, ""]);
});

it("asks for nothing that nobody would hear", async () => {
  const generate = vi.spyOn(MediaService, "generateAudio").mockResolvedValue(spoken("a.wav"));
  const silent = setUp(false);
  await act(async () => silent.result.current.updateText("Hello"));
  const { result, unmount } = setUp();
  await act(async () => result.current.updateText("H"));
  expect(generate).not.toHaveBeenCalled();
  act(() => result.current.updateText("Hello"));
  unmount();
  await act(async () => {});
  expect(players()).toEqual([]);
});

it("waits no longer than a minute for an answer", async () => {
  vi.useFakeTimers();
  vi.spyOn(MediaService, "generateAudio").mockReturnValue(new Promise(() => {}));
  const { result } = setUp();
  await act(async () => result.current.updateText("Hello"));
  expect(result.current.isSpeechGettingProcessed).toBe(true);
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(result.current.isSpeechGettingProcessed).toBe(false);
  expect(screen.getByRole("alert").textContent).toBe("Error while generating audio...");
});
