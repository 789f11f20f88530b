import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import { WaitingRecordings } from "@page/controls/speech/WaitingRecordings";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { SharedDocumentEditor } from "@page/documents/SharedDocumentEditor";
import { useDictation } from "@page/documents/useDictation";

export interface EditableDocumentProps {
  documentId: string;
  workspaceid?: string;
  document: DocumentEditor;
  handleEditorError: (error: EditorError) => void;
  /** Checks whether the text was written by a person or by a machine. */
  agcEnabled?: boolean;
}

const longestRecordingSeconds = 3600;

/** A document that is edited in the hub by everybody who has it open. Stored files can't be edited. */
export function EditableDocument({ document, handleEditorError, ...props }: EditableDocumentProps) {
  const { editor, setValue } = document;
  const { handleOnRecorderClick, ...recordings } = useDictation({
    editor,
    setValue,
    maxTimeForRecording: longestRecordingSeconds,
  });
  return (
    <>
      <WaitingRecordings {...recordings} />
      <SharedDocumentEditor
        {...props}
        value={document.value}
        setValue={setValue}
        setEditor={document.setEditor}
        isInactive={document.isInactive}
        isDeleted={document.isDeleted}
        onSocketConnectionChange={document.handleSocketConnectionChange}
        words={document.wordsCount}
        characters={document.charactersCount}
        fakeCheckInProgress={document.fakeCheckAPIInProgress}
        fakeCheckData={document.fakeCheckAPIResult}
        onError={handleEditorError}
        onRecordClick={handleOnRecorderClick}
        isToolBarVisible
        allowImages
        editMode
        allowExport
        isPlaceHolderEnabled
        allowTranscription
        placeholder="Enter text here..."
      />
    </>
  );
}
