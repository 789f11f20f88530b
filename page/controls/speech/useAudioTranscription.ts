import { useChangesHere } from "@kit/foundation/unsavedChanges";
import { useCallback, useEffect, useEffectEvent, useState } from "react";
import { useLeaving } from "./useLeaving";
import { useRecorder } from "./useRecorder";
import { type RecordingOwner, useRecordingTranscript } from "./useRecordingTranscript";

export interface AudioTranscriptionOptions {
  onForcedStop?: () => void;
  /** In seconds. */
  maxTimeForRecording?: number;
  /** Called with each result, even when the same words were said twice. */
  onTranscript?: (transcript: string) => void;
  /** Keeps recordings without a transcript when the user leaves, even the one that is being made. */
  owner?: RecordingOwner;
}

/**
 * Dictation: gives the text of what was said once the recording has ended. Recordings that could not be transcribed are
 * kept for another try.
 */
export function useAudioTranscription({
  onForcedStop,
  maxTimeForRecording = 600,
  onTranscript,
  owner,
}: AudioTranscriptionOptions = {}) {
  const [transcript, setTranscript] = useState("");
  const [recorded, setRecorded] = useState<{ recording: Blob; address: string }>();
  const leaving = useLeaving();
  const recorder = useRecorder({
    maxSeconds: maxTimeForRecording,
    onForcedStop,
    isKeptOnLeaving: owner !== undefined,
    onRecorded(recording) {
      if (leaving.aborted) owner?.recordings.push(recording);
      else setRecorded({ recording, address: URL.createObjectURL(recording) });
    },
  });

  const [ownOwner] = useState<RecordingOwner>({ recordings: [] });
  const { isRecording } = recorder;
  // Without an `owner` the recordings are lost when the user leaves, so the page asks first.
  useChangesHere(
    useCallback(() => !owner && (isRecording || ownOwner.recordings.length > 0), [owner, isRecording, ownOwner]),
  );
  const { waitingCount, transcribeWaiting, dropRecordings, transcribeRecording } = useRecordingTranscript({
    owner: owner ?? ownOwner,
    onTranscript(text) {
      setTranscript(text);
      onTranscript?.(text);
    },
    leaving,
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
