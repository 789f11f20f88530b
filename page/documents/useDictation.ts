import type { QuantumDocument } from "@kit/editor/documentValues";
import { insertTextAtSelection } from "@kit/editor/library/insertTextAtSelection";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useAudioTranscription } from "@page/controls/speech/useAudioTranscription";
import type { RecordingOwner } from "@page/controls/speech/useRecordingTranscript";
import type { DocumentEditor } from "./DocumentEditor";

interface DictationOptions extends Pick<DocumentEditor, "editor" | "setValue"> {
  /** In seconds. */
  maxTimeForRecording?: number;
  owner?: RecordingOwner;
}

/**
 * Records speech and writes its text into the open document. Use it in a view that is removed together with the
 * document. Otherwise the text could be written into the next one.
 */
export function useDictation({ editor, setValue, maxTimeForRecording, owner }: DictationOptions) {
  const toast = useToast();
  const { startRecording, stopRecording, isRecording, ...waiting } = useAudioTranscription({
    maxTimeForRecording,
    owner,
    onTranscript(text) {
      // After an error the recording is kept, and the user can try again.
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
