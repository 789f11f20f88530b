import { useSteadyRecord } from "@kit/foundation/useSteadyRecord";
import type { AppQuantumEditorProps } from "../AppQuantumEditorProps";
import { annotateSelection } from "../annotation/annotateSelection";
import { QuantumAnnotationToolBar } from "../annotation/QuantumAnnotationToolBar";
import { SnippetBar } from "../annotation/SnippetBar";
import { insertConversationSnippet, type SnippetKind } from "../behaviour/insertConversationSnippet";
import type { QuantumDocument } from "../documentValues";
import type { QuantumEditor } from "../QuantumEditor";
import type { SelectionState } from "../surface/useSelectionState";
import { AppQuantumEditorIntentToolbar } from "./AppQuantumEditorIntentToolbar";
import { AppQuantumEditorToolbar } from "./AppQuantumEditorToolbar";
import { FixedTitle } from "./FixedTitle";

interface EditorBarsProps extends AppQuantumEditorProps {
  editor: QuantumEditor;
  selectionState: SelectionState;
  onError: NonNullable<AppQuantumEditorProps["onError"]>;
}

const ignore = () => {};
const allFormats = ["pdf", "docx", "markdown"] as const;

/** The toolbars above the text that the screen has asked for. */
export function EditorBars({ editor, selectionState, onError, ...props }: EditorBarsProps) {
  const { readOnly, trainAnswerMode, trainGenerationMode, trainingContentType = "gn" } = props;
  // Steady, so that a key press draws none of the bars again.
  const actions = useSteadyRecord({
    annotate: (label: string) => annotateSelection(editor, label, onError),
    insertSnippet: (kind: SnippetKind) => insertConversationSnippet(editor, kind, onError),
    getEditorValue: () => editor.children as QuantumDocument,
  });
  const toolbarProps = useSteadyRecord({
    ...selectionState,
    readOnly,
    allowImages: props.allowImages,
    getEditorValue: actions.getEditorValue,
    agcEnabled: props.agcEnabled,
    acgShownInFixedTitle: props.acgShownInFixedTitle,
    fakeCheckData: props.fakeCheckData,
    fakeCheckInProgress: props.fakeCheckInProgress,
    handleCheckOnFakeData: props.handleCheckOnFakeData ?? ignore,
    allowTranscription: props.allowTranscription,
    onRecordClick: props.onRecordClick ?? ignore,
    S3uploadUrlRequest: props.S3uploadUrlRequest,
    S3downloadUrlRequest: props.S3downloadUrlRequest,
    workspaceid: props.workspaceid,
    allowExport: props.allowExport,
    exportFormats: props.exportFormats ?? allFormats,
    exportFilename: props.exportFilename,
  });

  return (
    <>
      {props.isToolBarVisible && <AppQuantumEditorToolbar {...toolbarProps} />}
      {props.isNERToolBarVisible !== false && (
        <QuantumAnnotationToolBar
          isDisabled={readOnly || props.isNERToolBarDisabled}
          handleAnnotation={actions.annotate}
        />
      )}
      {(trainAnswerMode || trainGenerationMode) && (
        <SnippetBar trainingContentType={trainingContentType} onInsert={actions.insertSnippet} />
      )}
      {props.isIntentToolBarVisibile && (
        <AppQuantumEditorIntentToolbar
          editor={editor.children as QuantumDocument}
          loggedUser={props.loggedUser}
          isAIEnabled={props.isAIEnabled}
          setAIEnabled={props.setAIEnabled}
        />
      )}
      {props.fixedTitle && <FixedTitle {...props} />}
    </>
  );
}
