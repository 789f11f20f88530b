import { useToast } from "@kit/windows/toast/ToastProvider";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { type MicrophoneRecording, recordMicrophone } from "./recordMicrophone";

interface RecorderOptions {
  maxSeconds: number;
  onRecorded(recording: Blob): void;
  /** Called when there is no microphone or it was refused, so that no recording will come. */
  onFailed?(): void;
  /** Called when the time is up. The recording is handed over all the same. */
  onForcedStop?(): void;
  /** When the user leaves during a recording, it is handed over. Otherwise it is dropped. */
  isKeptOnLeaving?: boolean;
  /** Follows the sound. Returns the function that ends that. */
  onListening?(stream: MediaStream): () => void;
}

/** What the user is told, by the name of the error with which the browser refuses a microphone. */
const problems: Record<string, string> = {
  NotAllowedError: "The microphone may not be used. Allow it in the settings of your system or browser.",
  NotFoundError: "No microphone was found.",
  NotReadableError: "The microphone does not answer. Another program may be using it.",
};

/** Makes one recording at a time. */
export function useRecorder({ maxSeconds, ...callbacks }: RecorderOptions) {
  const toast = useToast();
  const [isRecording, setIsRecording] = useState(false);
  const [timeElapsed, setTimeElapsed] = useState(0);
  const newest = useRef(callbacks);
  newest.current = callbacks;
  const running = useRef<MicrophoneRecording>(null);
  const endListening = useRef<() => void>(undefined);
  /** The start of the present recording. It may take long, because the browser asks for the microphone. */
  const start = useRef<Promise<boolean>>(undefined);
  /** False when the user has stopped or left, also before the microphone is ready. */
  const isWanted = useRef(false);

  function settle() {
    start.current = undefined;
    endListening.current?.();
    endListening.current = undefined;
    running.current = null;
    setIsRecording(false);
  }

  /** Resolves to whether the recording has started. During a recording this starts no other. */
  function startRecording(): Promise<boolean> {
    isWanted.current = true;
    start.current ??= record();
    return start.current;
  }

  async function record() {
    setIsRecording(true);
    try {
      const recording = await recordMicrophone((recorded) => {
        settle();
        newest.current.onRecorded(recorded);
      });
      running.current = recording;
      if (!isWanted.current) {
        recording.drop();
        settle();
        newest.current.onFailed?.();
        return false;
      }
      endListening.current = newest.current.onListening?.(recording.stream);
      return true;
    } catch (error) {
      console.error("Error accessing microphone:", error);
      const problem = problems[(error as Error).name] ?? "The recording could not be started.";
      toast.show(problem, { type: "danger" });
      running.current?.drop();
      settle();
      newest.current.onFailed?.();
      return false;
    }
  }

  function stopRecording() {
    isWanted.current = false;
    running.current?.stop();
  }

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
    if (!isRecording) return;
    // Makes the browser ask before the page is left, because the recording would be lost.
    const hold = (event: Event) => event.preventDefault();
    addEventListener("beforeunload", hold);
    return () => removeEventListener("beforeunload", hold);
  }, [isRecording]);

  useEffect(
    () => () => {
      isWanted.current = false;
      endListening.current?.();
      if (newest.current.isKeptOnLeaving) running.current?.stop();
      else running.current?.drop();
    },
    [],
  );

  return { isRecording, timeElapsed, startRecording, stopRecording };
}
