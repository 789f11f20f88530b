/*
 * Joins one open document to the shared editor and to dictation. The document's state lives with
 * the caller: value, counts and the results of the check come in through `document`, and edits go
 * back through its setters. Dictation works on the same editor and the same `setValue`, so spoken
 * and typed text end up in one value.
 */
import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import { WaitingRecordings } from "@page/controls/speech/WaitingRecordings";
import type { DocumentEditor } from "@page/documents/DocumentEditor";
import { SharedDocumentEditor } from "@page/documents/SharedDocumentEditor";
import { useDictation } from "@page/documents/useDictation";

export interface LiveDocumentProps {
  documentId: string;
  workspaceid?: string;
  document: DocumentEditor;
  handleEditorError: (error: EditorError) => void;
  /** Texts are checked for whether a person has written them. */
  agcEnabled?: boolean;
}

/**
 * One hour, as 60 * 60 seconds. It is handed to the dictation hook as its limit.
 */
const longestRecordingSeconds = 3600;

/** A document that is written here, by everybody who has it open. */
export function LiveDocument({ document, handleEditorError, ...props }: LiveDocumentProps) {
  const { editor, setValue } = document;
  // The click handler goes to the editor's record button. Whatever else the hook returns is passed
  // to WaitingRecordings unseen, so a change to the hook's result changes that component's props.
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
