import { storeRecording } from "@page/controls/speech/storeRecording";
import { MediaService } from "@page/data/services/MediaService";
import { useApiRequest } from "@page/data/useApiRequest";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useState } from "react";

/** Has recordings written down. After `leaving` no text comes any more. */
export function useRecordingTranscript(onTranscript: (text: string) => void, leaving: AbortSignal) {
  const { getActiveWorkspace } = useAppHelpers();
  const { loading: isTranscribing, apiRequest: processAudio } = useApiRequest(MediaService.processAudio);
  /** Of the recording that is on its way. */
  const [percentage, setPercentage] = useState<number>();

  async function uploadRecording(recording: Blob) {
    const workspaceId = getActiveWorkspace()?.id ?? "";
    setPercentage(0);
    try {
      return await storeRecording(recording, workspaceId, { onProgress: setPercentage, signal: leaving });
    } finally {
      setPercentage(undefined);
    }
  }

  async function transcribeRecording(recording: Blob) {
    const workspace = getActiveWorkspace();
    try {
      const audio_file = await uploadRecording(recording);
      const reply = await processAudio({
        token: workspace?.workspaceToken,
        data: { audio_file, workspaceid: workspace?.id ?? "", chat_mode: true },
      });
      if (typeof reply?.contents === "string" && !leaving.aborted) onTranscript(reply.contents);
    } catch (error) {
      if (!leaving.aborted) console.error("Error transcribing the recording:", error);
    }
  }

  return { isTranscribing, percentage, transcribeRecording };
}
