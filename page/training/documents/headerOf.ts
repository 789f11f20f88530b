import type { DocumentEditor } from "@page/documents/DocumentEditor";
import type { TrainingDocumentHeaderProps } from "./TrainingDocumentHeader";

/** What the header tells of the open document. */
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
  // A creation that failed says nothing of what was stored since.
  storeInError:
    document.updateAPIError || (document.createAPIError && document.lastCreationTime > document.lastUpdateTime),
  isSaved: document.isSaved,
  isValidationData: document.isValidationData,
  setIsValidationData: document.setIsValidationData,
});
