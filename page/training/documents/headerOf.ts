import type { DocumentEditor } from "@page/documents/DocumentEditor";
import type { TrainingDocumentHeaderProps } from "./TrainingDocumentHeader";

/** The properties with which the header shows the state of the open document. */
export const headerOf = (
  document: DocumentEditor,
  documentId: string | undefined,
  parseInProgress: boolean,
): TrainingDocumentHeaderProps => ({
  documentId,
  isParser: document.isParser,
  isTrainerNoDocumentId: !document.isParser && !documentId,
  parseInProgress,
  storeInProgress: document.updateAPIInProgress || document.createAPIInProgress,
  // A failed creation doesn't matter any more once something was stored after it.
  storeInError:
    document.updateAPIError || (document.createAPIError && document.lastCreationTime > document.lastUpdateTime),
  isSaved: document.isSaved,
  isValidationData: document.isValidationData,
  setIsValidationData: document.setIsValidationData,
});
