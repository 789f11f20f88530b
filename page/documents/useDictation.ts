import type { QuantumDocument } from "@kit/editor/documentValues";
import { insertTextAtSelection } from "@kit/editor/library/insertTextAtSelection";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useAudioTranscription } from "@page/controls/speech/useAudioTranscription";
import type { RecordingOwner } from "@page/controls/speech/useRecordingTranscript";
import type { DocumentEditor } from "./DocumentEditor";

interface DictationOptions extends Pick<DocumentEditor, "editor" | "setValue"> {
  /** Seconds. */
  maxTimeForRecording?: number;
  owner?: RecordingOwner;
}

/**
 * Writes into the open document what somebody says. It belongs into a view that goes with its document, so that no text
 * comes into the next one.
 */
export function useDictation({ editor, setValue, maxTimeForRecording, owner }: DictationOptions) {
  const toast = useToast();
  const { startRecording, stopRecording, isRecording, ...waiting } = useAudioTranscription({
    maxTimeForRecording,
    owner,
    onTranscript(text) {
      // The recording then waits.
      if (!editor) throw new Error("The document is not there");
      insertTextAtSelection(editor, text);
      setValue(editor.children as QuantumDocument);
    },
  });

  async function handleOnRecorderClick(isStart: boolean) {
    if (isStart) {
      const isListening = await startRecording();
      if (isListening) toast.show("recordingStarted", { type: "success" });
      return isListening;
    }
    if (isRecording) {
      stopRecording();
      toast.show("recordingStopped", { type: "success" });
    }
  }

  return { handleOnRecorderClick, ...waiting };
}
