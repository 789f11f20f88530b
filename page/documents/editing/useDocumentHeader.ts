import { readUntilKnown } from "@page/session/readUntilKnown";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type SetStateAction, useEffect, useState } from "react";
import type { DocumentTopic, StoredHeader } from "../DocumentEditor";
import { readStored } from "./readStored";

export const headerFields = [
  "topics",
  "workspaceid",
  "scope",
  "status",
  "type",
  "embedding_status",
  "completion_percentage",
  "extract_images",
  "img_retrieval_prompt",
  "adv_emb",
  "external_path",
  "title",
] as const;

/** A document's header as the screen shows it, with changes that aren't stored yet. */
interface HeaderState {
  documentId?: string;
  /** By default true when no document is open. The screen can change it. */
  isParser: boolean;
  /** The stored header. Null when the platform has no such document, undefined until it has answered. */
  stored?: StoredHeader | null;
  /** The document was deleted while it was open. `stored` keeps its last header. */
  isDeleted: boolean;
  lastRequestTime: number;
  selectedTopics: DocumentTopic[];
  documentStatus: string;
  /** Whether the screen has set the status. */
  hasChosenStatus: boolean;
  isValidationData: boolean;
  isTopicUpdateModeEnabled?: boolean;
  isPDFLoaded: boolean;
  extractImages: boolean;
  advEmb: boolean;
  documentImgRetrievalInstructions?: string | null;
  saveRequested?: string;
}

const newHeader = (documentId?: string): HeaderState => ({
  documentId,
  isParser: !documentId,
  isDeleted: false,
  lastRequestTime: Date.now(),
  selectedTopics: [],
  documentStatus: "draft",
  hasChosenStatus: false,
  isValidationData: false,
  isPDFLoaded: false,
  extractImages: false,
  advEmb: false,
});

export type EditedHeader = ReturnType<typeof useDocumentHeader>;

/** The header of the open document. It starts anew with each document, so that no value of another one is shown. */
export function useDocumentHeader(documentId: string | undefined) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const { getWorkspaceEntities } = useAppHelpers();
  const [held, setHeader] = useState(() => newHeader(documentId));
  const [lastCancellation, setLastCancellation] = useState<number>();
  const [actions] = useState(() => createActions(setHeader));
  let header = held;
  if (held.documentId !== documentId) {
    header = newHeader(documentId);
    setHeader(header);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: a cancellation reads the header again
  useEffect(() => {
    if (!documentId || !activeWorkspaceID) return;
    return readUntilKnown(
      () => readStored(documentId, activeWorkspaceID, headerFields),
      (stored) => actions.takeStored(documentId, stored),
      console.error,
    );
  }, [documentId, activeWorkspaceID, lastCancellation]);

  const topics = getWorkspaceEntities("topic");
  const { type } = header.stored ?? {};
  return {
    ...header,
    ...actions,
    isFile: type === "readComprehensionPdf" || type === "readComprehensionFile",
    /** The stored header has only the ids of the topics. Their names may arrive after it. */
    selectedTopics: header.selectedTopics.map((topic) => {
      const { label, type, ...known } = topics.find(({ id }) => id === topic.id) ?? {};
      return { ...(label && { ...known, label, type, name: label, category: type ?? undefined }), ...topic };
    }),
    cancelChanges(time: number) {
      actions.setSaveRequested(undefined);
      actions.setIsTopicUpdateModeEnabled(false);
      // Reading the present values may take long, so the last known ones are shown until then.
      if (documentId && header.stored && !header.isDeleted) actions.takeStored(documentId, header.stored);
      setLastCancellation(time);
    },
  };
}

function withStored(header: HeaderState, stored: StoredHeader | null): HeaderState {
  if (!stored && header.stored) return { ...withStored(header, header.stored), isDeleted: true };
  return {
    ...header,
    stored,
    isDeleted: false,
    lastRequestTime: Date.now(),
    isValidationData: stored?.scope === "validation",
    extractImages: !!stored?.extract_images,
    advEmb: !!stored?.adv_emb,
    documentImgRetrievalInstructions: stored?.img_retrieval_prompt,
    selectedTopics: (stored?.topics ?? []).map((id) => ({ id })),
  };
}

function createActions(setHeader: (change: (held: HeaderState) => HeaderState) => void) {
  const setterOf =
    <Field extends keyof HeaderState>(field: Field, others: Partial<HeaderState> = {}) =>
    (value: SetStateAction<HeaderState[Field]>) =>
      setHeader((held) => ({
        ...held,
        ...others,
        [field]: typeof value === "function" ? value(held[field]) : value,
      }));

  return {
    setIsParser: setterOf("isParser"),
    setSelectedTopics: setterOf("selectedTopics"),
    setDocumentStatus: setterOf("documentStatus", { hasChosenStatus: true }),
    setIsValidationData: setterOf("isValidationData"),
    setIsTopicUpdateModeEnabled: setterOf("isTopicUpdateModeEnabled"),
    setIsPDFLoaded: setterOf("isPDFLoaded"),
    setExtractImages: setterOf("extractImages"),
    setAdvEmb: setterOf("advEmb"),
    setDocumentImgRetrievalInstructions: setterOf("documentImgRetrievalInstructions"),
    setSaveRequested: setterOf("saveRequested"),

    noteDeleted(documentId: string) {
      setHeader((held) => (held.documentId === documentId ? withStored(held, null) : held));
    },

    /** Notes what was stored in a document's header. */
    noteStored(documentId: string, written: StoredHeader) {
      setHeader((held) =>
        held.documentId === documentId && held.stored ? { ...held, stored: { ...held.stored, ...written } } : held,
      );
    },

    /** Shows the header as it is stored, unless the user already changes it again. */
    takeStored(documentId: string, stored: StoredHeader | null) {
      setHeader((held) =>
        held.documentId === documentId && !(held.stored && held.isTopicUpdateModeEnabled)
          ? withStored(held, stored)
          : held,
      );
    },

    /** Returns to the edit mode with the submitted changes after a failed save. */
    editAgain(documentId: string) {
      setHeader((held) =>
        held.documentId === documentId
          ? { ...held, isTopicUpdateModeEnabled: true, saveRequested: String(Date.now()) }
          : held,
      );
    },
  };
}
