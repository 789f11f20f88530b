import { useEffect, useEffectEvent, useRef, useState } from "react";
import { type MicrophoneRecording, recordMicrophone } from "./recordMicrophone";

interface RecorderOptions {
  maxSeconds: number;
  onRecorded(recording: Blob): void;
  /** No recording will come: there is no microphone, or it was refused. */
  onFailed?(): void;
  /** The time was up. The recording comes all the same. */
  onForcedStop?(): void;
  /** Follows the sound; gives what ends that. */
  onListening?(stream: MediaStream): () => void;
}

/** Makes one recording at a time. */
export function useRecorder({ maxSeconds, ...callbacks }: RecorderOptions) {
  const [isRecording, setIsRecording] = useState(false);
  const [timeElapsed, setTimeElapsed] = useState(0);
  const newest = useRef(callbacks);
  newest.current = callbacks;
  const running = useRef<MicrophoneRecording>(null);
  const endListening = useRef<() => void>(undefined);
  const isGone = useRef(false);

  function settle() {
    endListening.current?.();
    endListening.current = undefined;
    running.current = null;
    setIsRecording(false);
  }

  async function startRecording() {
    setIsRecording(true);
    try {
      const recording = await recordMicrophone((recorded) => {
        settle();
        newest.current.onRecorded(recorded);
      });
      running.current = recording;
      if (isGone.current) return recording.drop();
      endListening.current = newest.current.onListening?.(recording.stream);
    } catch (error) {
      console.error("Error accessing microphone:", error);
      running.current?.drop();
      settle();
      newest.current.onFailed?.();
    }
  }

  const stopRecording = () => running.current?.stop();

  const endByTime = useEffectEvent(() => {
    stopRecording();
    newest.current.onForcedStop?.();
  });
  useEffect(() => {
    if (!isRecording) return;
    let seconds = 0;
    const timer = setInterval(() => {
      seconds += 1;
      setTimeElapsed(seconds);
      if (seconds <= maxSeconds) return;
      clearInterval(timer);
      endByTime();
    }, 1000);
    return () => {
      clearInterval(timer);
      setTimeElapsed(0);
    };
  }, [isRecording, maxSeconds]);

  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
      endListening.current?.();
      running.current?.drop();
    };
  }, []);

  return { isRecording, timeElapsed, startRecording, stopRecording };
}
