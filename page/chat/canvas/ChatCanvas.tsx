import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import type { QuantumDocument } from "@kit/editor/documentValues";
import { Assets } from "@kit/foundation/Assets";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import type { RecordingOwner } from "@page/controls/speech/useRecordingTranscript";
import { WaitingRecordings } from "@page/controls/speech/WaitingRecordings";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { SharedDocumentEditor } from "@page/documents/SharedDocumentEditor";
import { useDictation } from "@page/documents/useDictation";
import { useDocumentEditor } from "@page/documents/useDocumentEditor";
import { useEffect, useEffectEvent, useRef } from "react";
import css from "./ChatCanvas.module.css";
import { type CanvasProgress, useCanvasReplay } from "./useCanvasReplay";

export interface ChatCanvasProps extends CanvasProgress {
  /** Without one a new canvas is made at once. */
  documentId?: string | null;
  workspaceid?: string;
  dictationOwner: RecordingOwner;
  /** Takes the new canvas's id. Rejects when the chat could not take it over. */
  linkCanvas(documentId: string): Promise<void>;
  /** No canvas could be made. */
  onLinkFailed(): void;
}

const emptyCanvas: QuantumDocument = [{ type: "paragraph", children: [{ text: "" }] }];

/** The document that the agent and the team write together, beside their chat. */
export function ChatCanvas(props: ChatCanvasProps) {
  const { documentId, workspaceid, dictationOwner, linkCanvas, onLinkFailed, ...progress } = props;
  const { user } = useUser();
  const toast = useToast();
  const document = useDocumentEditor({
    documentId: documentId ?? undefined,
    workspaceid,
    user,
    updateMethod: TrainingDataService.updateTrainingData,
    createMethod: TrainingDataService.postTrainingData,
    route: "mrc_contents",
    documentType: "readComprehensionContent",
    backupProperty: "initialCanvasValue",
    backupCommand: "SET_INITIAL_CANVAS_VALUE",
    savesSkipsForBooting: 0,
    isAGCEnabled: false,
    initialValue: emptyCanvas,
  });
  const { editor, setValue } = document;
  const takeOver = () => editor && setValue(editor.children as QuantumDocument);

  const { followConnection } = useCanvasReplay(editor, progress, takeOver);

  const isLinking = useRef(false);
  async function link() {
    if (isLinking.current) return;
    isLinking.current = true;
    try {
      const id = await document.handleNewMRCDocument(true, null, "New Canvas", [], "draft", false, "canvasRoot");
      if (!id) throw new Error("The platform has made no document");
      await linkCanvas(id);
      toast.show("Canvas linked to chat", { id: "link canvas", type: "success" });
    } catch (error) {
      console.error("Error linking a canvas:", error);
      toast.show("Canvas failed to link to chat", { id: "link canvas", type: "danger" });
      onLinkFailed();
    }
    isLinking.current = false;
  }
  const linkFirst = useEffectEvent(link);
  useEffect(() => {
    if (!documentId) void linkFirst();
  }, [documentId]);

  const { handleOnRecorderClick, ...dictation } = useDictation({ editor, setValue, owner: dictationOwner });
  const writeDown = useEffectEvent(dictation.transcribeWaiting);
  useEffect(() => {
    // What was said before the user looked into another chat has no place until the document is there.
    if (editor) void writeDown();
  }, [editor]);

  function handleEditorError(error: EditorError) {
    console.error("Editor error", error);
    if (error.message) toast.show(error.message, { type: "danger" });
  }

  if (!documentId || document.creationofNewDocumentInProgress) return <AppLoader caption="Loading..." />;
  const isGone = document.getAPIResult?.data?.length === 0;
  if (isGone) {
    return (
      <AppPlaceholderView
        icon={Assets.icons.canvas}
        size={30}
        mainCaption="The canvas of this chat is not there any more"
        subCaption="Press here for a new one"
        isClickable
        onPress={link}
        wrapperStyle={{ width: 300, margin: "auto" }}
      />
    );
  }
  return (
    <>
      <div className={css.dictation}>
        <WaitingRecordings {...dictation} />
      </div>
      <SharedDocumentEditor
        documentId={documentId}
        workspaceid={workspaceid}
        editMode
        isPDF={false}
        isInactive={document.isInactive}
        isToolBarVisible
        isPlaceHolderEnabled
        placeholder="Enter text here..."
        value={document.value}
        setValue={setValue}
        setEditor={document.setEditor}
        words={document.wordsCount}
        characters={document.charactersCount}
        isDeleted={document.isDeleted}
        onSocketConnectionChange={(status) => {
          document.handleSocketConnectionChange(status);
          followConnection(status);
        }}
        onError={handleEditorError}
        allowTranscription
        onRecordClick={handleOnRecorderClick}
        allowExport
      />
    </>
  );
}
