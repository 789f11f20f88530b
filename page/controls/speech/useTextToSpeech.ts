import { saveFile } from "@kit/chat/media/openAddress";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { MediaService, type SpeechTask } from "@page/data/services/MediaService";
import { untilSilent } from "@page/data/untilSilent";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useEffectEvent, useRef, useState } from "react";

/** The gateway gives up after half a minute, but the platform goes on and adds the audio to the message later. */
const isGatewayTimeout = (durationMs: number) => durationMs >= 28_000 && durationMs <= 32_000;

/** Has answers read aloud, one at a time. */
export function useTextToSpeech(autoPlay = true) {
  const { getActiveWorkspace } = useAppHelpers();
  const toast = useToast();
  const [currentText, setCurrentText] = useState("");
  const [processedText, setProcessedText] = useState("");
  const [isSpeechGettingProcessed, setIsSpeechGettingProcessed] = useState(false);
  const [isPlaying, setIsPlaying] = useState(false);
  const message = useRef<Pick<SpeechTask, "chatid" | "lastMessageId">>({});
  /** The request that is under way, or null when none is or the user has stopped it. */
  const awaited = useRef<object>(null);
  const player = useRef<HTMLAudioElement>(null);

  function updateText(text: string, chatid?: string, lastMessageId?: string, download = false) {
    if (awaited.current) return;
    if (download) return void request({ text }, (address) => saveFile(address, "speech.mp3"));
    message.current = { chatid, lastMessageId };
    setCurrentText(text);
  }

  async function request(task: Omit<SpeechTask, "workspaceid">, take: (address: string) => void) {
    const startedAt = Date.now();
    const own = {};
    awaited.current = own;
    setIsSpeechGettingProcessed(true);
    const workspace = getActiveWorkspace();
    const call = { token: workspace?.workspaceToken, data: { workspaceid: workspace?.id ?? "", ...task } };
    const { ok, data, originalError } = await untilSilent(() => MediaService.generateAudio(call)).catch(
      (originalError: Error) => ({ ok: false, data: null, originalError }),
    );
    if (awaited.current !== own) return;
    awaited.current = null;
    setIsSpeechGettingProcessed(false);

    const address = data?.contents?.[0];
    if (ok && address?.includes("https://")) return take(address);
    if (!ok) console.error("Error generating speech:", originalError);
    if (!ok && isGatewayTimeout(Date.now() - startedAt)) {
      toast.show(
        "The audio generation is taking longer than expected, when available you will see the file under the text of the message chosen",
        { type: "warning" },
      );
    } else {
      toast.show("Error while generating audio...", { type: "danger" });
    }
    // Cleared, so that the same answer can be read aloud again.
    setCurrentText("");
  }

  const speak = useEffectEvent((text: string) => {
    setProcessedText(text);
    void request({ text, ...message.current }, listenToAudio);
  });
  useEffect(() => {
    if (currentText.length > 1 && autoPlay) speak(currentText);
  }, [currentText, autoPlay]);

  /** Stops the player. Events that it still sends are ignored. */
  function dropPlayer() {
    player.current?.pause();
    player.current?.remove();
    player.current = null;
  }

  function endPlayback() {
    dropPlayer();
    setIsPlaying(false);
    setCurrentText("");
  }

  function listenToAudio(address: string) {
    dropPlayer();
    const audio = new Audio(address);
    player.current = audio;
    document.body.append(audio);
    setIsPlaying(true);

    const isCurrent = () => player.current === audio;
    audio.onended = () => isCurrent() && endPlayback();
    audio.play().catch((error) => {
      if (!isCurrent()) return;
      endPlayback();
      console.error("Error fetching audio:", error);
      toast.show("Error playing audio", { type: "danger", position: "bottom" });
    });
  }

  function stopAudio() {
    awaited.current = null;
    setIsSpeechGettingProcessed(false);
    setProcessedText("");
    endPlayback();
  }
  const leave = useEffectEvent(stopAudio);
  useEffect(() => () => leave(), []);

  return {
    updateText,
    currentText,
    processedText,
    isSpeechGettingProcessed,
    isPlaying,
    setIsPlaying,
    stopAudio,
    listenToAudio,
  };
}
