import { type AudioTask, MediaService } from "@page/data/services/MediaService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { storeRecording } from "./storeRecording";

/** Keeps the recordings that are not written down yet, the oldest first. */
export interface RecordingOwner {
  recordings: Blob[];
}

interface TranscriptOptions {
  owner: RecordingOwner;
  task?: Pick<AudioTask, "chat_mode">;
  /** `hasWaited` tells of a recording that was made some time ago. */
  onTranscript: (text: string, hasWaited: boolean) => void;
  /** After it no text comes any more. */
  leaving: AbortSignal;
}

/**
 * Has recordings written down, one after the other. What could not be, or was under way when the owner was left, waits
 * there: it is tried again on request, and when the user comes back.
 */
export function useRecordingTranscript({ owner, task, onTranscript, leaving }: TranscriptOptions) {
  const { getActiveWorkspace } = useAppHelpers();
  const [state, setState] = useState<"idle" | "uploading" | "transcribing">("idle");
  const [percentage, setPercentage] = useState(0);
  const [waitingCount, setWaitingCount] = useState(owner.recordings.length);
  const isAtWork = useRef(false);

  async function writeDown(recording: Blob): Promise<string> {
    const workspace = getActiveWorkspace();
    const workspaceid = workspace?.id ?? "";
    setState("uploading");
    setPercentage(0);
    const audio_file = await storeRecording(recording, workspaceid, { onProgress: setPercentage, signal: leaving });
    setState("transcribing");
    const { data, originalError } = await MediaService.processAudio({
      token: workspace?.workspaceToken,
      data: { audio_file, workspaceid, ...task },
    });
    leaving.throwIfAborted();
    const text = typeof data?.contents === "string" ? data.contents : data?.contents?.text;
    if (text === undefined) throw originalError ?? new Error("The platform gave no transcript");
    return text;
  }

  async function transcribe(newest?: Blob) {
    // Whoever is at it takes the new ones too.
    if (isAtWork.current || leaving.aborted) return;
    isAtWork.current = true;
    try {
      for (let [next] = owner.recordings; next; [next] = owner.recordings) {
        const text = await writeDown(next);
        if (text) onTranscript(text, next !== newest);
        owner.recordings.shift();
      }
    } catch (error) {
      if (!leaving.aborted) console.error("Error transcribing the recording:", error);
    }
    isAtWork.current = false;
    setWaitingCount(owner.recordings.length);
    setState("idle");
  }

  const resume = useEffectEvent(() => void (owner.recordings.length > 0 && transcribe()));
  useEffect(() => resume(), []);

  return {
    isTranscribing: state === "transcribing",
    /** Of the recording that is on its way. */
    percentage: state === "uploading" ? percentage : undefined,
    /** How many recordings could not be written down. */
    waitingCount: state === "idle" ? waitingCount : 0,
    transcribeWaiting: () => transcribe(),
    transcribeRecording(recording: Blob) {
      owner.recordings.push(recording);
      return transcribe(recording);
    },
    dropRecordings() {
      owner.recordings = [];
      setWaitingCount(0);
    },
  };
}
