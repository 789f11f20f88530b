import { initialEditorValue, type QuantumDocument } from "@kit/editor/documentValues";
import { getPlainText } from "@kit/editor/getPlainText";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { documentIdOf } from "@kit/editor/shared/SharedEditor";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { useApiRequest } from "@page/data/useApiRequest";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRouteState } from "@page/state/useRouteState";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { DocumentEditor, DocumentEditorOptions, StoredHeader } from "./DocumentEditor";
import { useAuthenticityCheck } from "./editing/useAuthenticityCheck";
import { useContentSaves } from "./editing/useContentSaves";
import { useDocumentCreation } from "./editing/useDocumentCreation";
import { useDocumentHeader } from "./editing/useDocumentHeader";
import { countDocument, useDocumentText } from "./editing/useDocumentText";
import { useExtractedRecords } from "./editing/useExtractedRecords";
import { useHeaderSaves } from "./editing/useHeaderSaves";
import { generateAdaptedTopics } from "./topics/generateAdaptedTopics";

/**
 * What every screen needs that edits one stored document: its header, its editor, automatic saves and new documents. The
 * content comes from the others who have it open: see `SharedDocumentEditor`.
 */
export function useDocumentEditor(options: DocumentEditorOptions): DocumentEditor {
  const { documentId, user, updateMethod, createMethod, initialValue, backupProperty, backupCommand } = options;
  const { state, dispatch } = useAppStateManager();
  const addressedId = useAddressedDocument();
  const header = useDocumentHeader(documentId);
  // How the last update went says nothing of another document.
  const answeredId = useRef<string>(undefined);
  const updates = useApiRequest(async (...call: Parameters<typeof updateMethod>) => {
    const answer = await updateMethod(...call);
    answeredId.current = call[0].fields.id;
    return answer;
  });
  const creations = useApiRequest(createMethod);
  const [startValue] = useState(() => initialValue ?? (backupProperty && state[backupProperty]) ?? initialEditorValue);
  const [value, setValue] = useState<QuantumDocument>(startValue);
  const [drawnId, setDrawnId] = useState(documentId);
  // Blocks lead to the editor that made them, and through it to all that its screen has held.
  if (drawnId !== documentId) {
    setDrawnId(documentId);
    setValue(structuredClone(value));
  }
  const [isLoading, setIsLoading] = useState(false);
  const { isParser } = header;
  const [heldEditor, setEditor] = useState<QuantumEditor>();
  const [heldEditorQA, setEditorQA] = useState<QuantumEditor>();
  // The last document's editor stays in these until the next one has come.
  const editor = documentIdOf(heldEditor) === documentId ? heldEditor : undefined;
  const editorQA = documentIdOf(heldEditorQA) === documentId ? heldEditorQA : undefined;

  const creation = useDocumentCreation(options, header, { value, setValue }, creations.apiRequest);
  const isBusy = isLoading || creation.isCreating;

  // A screen may write its start value anew with every drawing.
  const initialText = JSON.stringify(initialValue ?? initialEditorValue);
  useEffect(() => {
    if (isParser && options.reInitiateOnParserMode) setValue(JSON.parse(initialText));
  }, [isParser, initialText, options.reInitiateOnParserMode]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the store gets each new value
  useEffect(() => {
    if (backupCommand) dispatch(backupCommand, value);
  }, [value]);
  const leaveCopy = useEffectEvent(() => backupCommand && dispatch(backupCommand, structuredClone(value)));
  useEffect(() => () => void leaveCopy(), []);

  const saves = useContentSaves({ options, addressedId, header, editor, editorQA, isBusy }, value, updates);

  async function update(id: string, workspaceid: string, fields: StoredHeader) {
    const answer = await updates.apiRequestWithResponse({ fields: { ...fields, id, workspaceid, userID: user.id } });
    if (!answer?.ok) throw answer?.originalError ?? new Error("The platform has not taken the change");
  }
  useHeaderSaves(header, options.workspaceid ?? "", isBusy, update);

  const text = useDocumentText(value, startValue);
  const check = useAuthenticityCheck(options, value, !!editor && !!documentId);

  return {
    value,
    setValue,
    editor,
    setEditor,
    editorQA,
    setEditorQA,

    isParser,
    setIsParser: header.setIsParser,
    isLoading,
    setIsLoading,
    creationofNewDocumentInProgress: creation.isCreating,
    isEditorLoaded: !creation.isCreating,
    isReadyForRTC: !!header.stored,
    isDocumentValid: !!header.stored,
    isDeleted: header.isDeleted,
    isInactive: false,
    ...text,
    /** Written only where somebody reads it: a long document has a long text. */
    get rawText() {
      return getPlainText(value);
    },
    trainingData: useExtractedRecords(options, value, editor, editorQA),

    selectedTopics: header.selectedTopics,
    setSelectedTopics: header.setSelectedTopics,
    documentStatus: header.documentStatus,
    setDocumentStatus: header.setDocumentStatus,
    isValidationData: header.isValidationData,
    setIsValidationData: header.setIsValidationData,
    isTopicUpdateModeEnabled: header.isTopicUpdateModeEnabled,
    setIsTopicUpdateModeEnabled: header.setIsTopicUpdateModeEnabled,
    isPDFLoaded: header.isPDFLoaded,
    setIsPDFLoaded: header.setIsPDFLoaded,
    extractImages: header.extractImages,
    setExtractImages: header.setExtractImages,
    advEmb: header.advEmb,
    setAdvEmb: header.setAdvEmb,
    documentImgRetrievalInstructions: header.documentImgRetrievalInstructions,
    setDocumentImgRetrievalInstructions: header.setDocumentImgRetrievalInstructions,
    saveRequested: header.saveRequested,
    setIsSaveRequested: header.setSaveRequested,
    setLastCancellation: header.cancelChanges,

    ...saves,
    async saveDocumentTitle({ documentId: id, workspaceid, title }) {
      if (id && workspaceid && title) await update(id, workspaceid, { title });
    },

    createDocument: creation.createDocument,
    handleCreationOfDocumentFromGnOutput: creation.handleCreationOfDocumentFromGnOutput,
    handleNewMRCDocument: creation.handleNewMRCDocument,
    goToParser: creation.goToParser,
    wordsAndCharactersCountFromEditorValue(blocks) {
      const { wordsCount, charactersCount } = countDocument(blocks);
      return { wordsCount, charactersCount };
    },
    generateAdaptedTopics,

    updateAPIRequest: updates.apiRequest,
    updateAPIResult: updates.data,
    updateAPIError: answeredId.current === documentId ? updates.error : null,
    updateAPIInProgress: updates.loading,
    lastUpdateTime: updates.lastUpdate,
    createAPIRequest: creations.apiRequest,
    createAPIError: creations.error,
    createAPIInProgress: creations.loading,
    lastCreationTime: creations.lastUpdate,
    getAPIRequest: TrainingDataService.getDocumentById,
    getAPIResult: header.stored === undefined ? undefined : { data: header.stored ? [header.stored] : [] },
    lastrequestTime: header.lastRequestTime,
    ...check,
  };
}

/** The document that the browser shows: the one in the address, or the canvas of the chat there. */
function useAddressedDocument() {
  const { params } = useRouteState();
  const { state } = useAppStateManager();
  if (!params.chatId) return params.documentId;
  return state.chats.find(({ id }) => id === params.chatId)?.canvasID ?? undefined;
}
