import { MediaService } from "@page/data/services/MediaService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useEffectEvent, useState } from "react";
import { storeRecording } from "./storeRecording";
import { useRecorder } from "./useRecorder";

export interface AudioTranscriptionOptions {
  onForcedStop?: () => void;
  /** Seconds. */
  maxTimeForRecording?: number;
  /** Told each result, also when the same words were said twice. */
  onTranscript?: (transcript: string) => void;
}

/** Dictation: what was said comes as text once the recording has ended. */
export function useAudioTranscription({
  onForcedStop,
  maxTimeForRecording = 600,
  onTranscript,
}: AudioTranscriptionOptions = {}) {
  const { getActiveWorkspace } = useAppHelpers();
  const [transcript, setTranscript] = useState("");
  const [recorded, setRecorded] = useState<{ recording: Blob; address: string }>();
  const recorder = useRecorder({
    maxSeconds: maxTimeForRecording,
    onForcedStop,
    onRecorded: (recording) => setRecorded({ recording, address: URL.createObjectURL(recording) }),
  });

  const transcribe = useEffectEvent(async (recording: Blob, signal: AbortSignal) => {
    const workspace = getActiveWorkspace();
    const workspaceid = workspace?.id ?? "";
    try {
      const audio_file = await storeRecording(recording, workspaceid, { signal });
      const { data } = await MediaService.processAudio({
        token: workspace?.workspaceToken,
        data: { audio_file, workspaceid },
      });
      const text = typeof data?.contents === "string" ? data.contents : data?.contents?.text;
      if (!text || signal.aborted) return;
      setTranscript(text);
      onTranscript?.(text);
    } catch (error) {
      if (!signal.aborted) console.error("Error transcribing the recording:", error);
    }
  });

  const [leaving] = useState(() => new AbortController());
  useEffect(() => () => leaving.abort(), [leaving]);
  useEffect(() => {
    if (!recorded) return;
    URL.revokeObjectURL(recorded.address);
    setRecorded(undefined);
    void transcribe(recorded.recording, leaving.signal);
  }, [recorded, leaving]);

  return { ...recorder, recordedUrl: recorded?.address ?? "", transcript };
}
