import { useEffect, useEffectEvent, useState } from "react";
import { useRecorder } from "./useRecorder";
import { type RecordingOwner, useRecordingTranscript } from "./useRecordingTranscript";

export interface AudioTranscriptionOptions {
  onForcedStop?: () => void;
  /** Seconds. */
  maxTimeForRecording?: number;
  /** Told each result, also when the same words were said twice. */
  onTranscript?: (transcript: string) => void;
  /** Keeps what is not written down yet when the user leaves, also what is just being said. */
  owner?: RecordingOwner;
}

/** Dictation: what was said comes as text once the recording has ended. What could not be written down waits. */
export function useAudioTranscription({
  onForcedStop,
  maxTimeForRecording = 600,
  onTranscript,
  owner,
}: AudioTranscriptionOptions = {}) {
  const [transcript, setTranscript] = useState("");
  const [recorded, setRecorded] = useState<{ recording: Blob; address: string }>();
  const [leaving] = useState(() => new AbortController());
  useEffect(() => () => leaving.abort(), [leaving]);
  const recorder = useRecorder({
    maxSeconds: maxTimeForRecording,
    onForcedStop,
    isKeptOnLeaving: owner !== undefined,
    onRecorded(recording) {
      if (leaving.signal.aborted) owner?.recordings.push(recording);
      else setRecorded({ recording, address: URL.createObjectURL(recording) });
    },
  });

  const [ownOwner] = useState<RecordingOwner>({ recordings: [] });
  const { waitingCount, transcribeWaiting, dropRecordings, transcribeRecording } = useRecordingTranscript({
    owner: owner ?? ownOwner,
    onTranscript(text) {
      setTranscript(text);
      onTranscript?.(text);
    },
    leaving: leaving.signal,
  });

  const transcribe = useEffectEvent(transcribeRecording);
  useEffect(() => {
    if (!recorded) return;
    URL.revokeObjectURL(recorded.address);
    setRecorded(undefined);
    void transcribe(recorded.recording);
  }, [recorded]);

  return {
    ...recorder,
    recordedUrl: recorded?.address ?? "",
    transcript,
    waitingCount,
    transcribeWaiting,
    dropRecordings,
  };
}
