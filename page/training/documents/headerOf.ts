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
  storeInError: document.updateAPIError || document.createAPIError,
  isSaved: document.isSaved,
  isValidationData: document.isValidationData,
  setIsValidationData: document.setIsValidationData,
});
