import { useToast } from "@kit/windows/toast/ToastProvider";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import type { FileImportOptions } from "@page/documents/import/FileImport";
import { useFileImport } from "@page/documents/import/useFileImport";
import { useDocumentNavigation } from "@page/documents/useDocumentNavigation";
import { useAppStateManager } from "@page/state/useAppStateManager";
import type { StartImport } from "./UploadForm";
import { useFolderCheck } from "./useFolderCheck";

/** Brings PDFs and other files into the hub. `setDialogActionOnTree` opens the window in which they are confirmed. */
export function useHubImports(topics: DocumentTopic[], setDialogActionOnTree: (action: string) => void) {
  const { state, dispatch } = useAppStateManager();
  const { goToTrainMode } = useDocumentNavigation({ route: "mrc_contents" });
  const isFolderThere = useFolderCheck();
  const toast = useToast();

  const common = {
    _appLogImportType: "documentImport",
    flat: false,
    createDocument: true,
    uploadOnSelection: true,
    showPreview: true,
    allowMultiple: true,
    showSuccessOnUpload: false,
    additionalFilenameParams: "",
    topics,
    onDocumentsCreated(documents) {
      const created = documents.map((document) => ({ ...document, id: String(document.id) }));
      dispatch("SET_MRC_DOCUMENTS", [...state.mrcDocuments, ...created]);
      setDialogActionOnTree("");
      if (created[0]) goToTrainMode({ docID: created[0].id });
    },
  } satisfies Partial<FileImportOptions>;
  const pdfImport = useFileImport({
    ...common,
    _importType: "imported-pdf",
    _importFile: "pdf",
    contentType: "application/pdf",
    _appLogImportEvent: "readComprehensionContent pdf import",
    onShowPreview: () => setDialogActionOnTree("UPLOAD_PDF"),
  });
  const fileImport = useFileImport({
    ...common,
    _importType: "imported-files",
    _importFile: "generic",
    contentType: "generic",
    _appLogImportEvent: "readComprehensionContent file import",
    onShowPreview: () => setDialogActionOnTree("IMPORT_FILE"),
  });

  const importInto = (start: StartImport) => async (topics: DocumentTopic[], status: string, folderId?: string) => {
    try {
      if (await isFolderThere(folderId)) await start(topics, status, folderId);
    } catch (error) {
      console.error("Error looking for the folder of an upload:", error);
      toast.show("DocumentImportUploadFailedCaption", { type: "danger" });
    }
  };

  return {
    handleFileSelectPdf: pdfImport.handleFileSelect,
    handleFileSelectGeneric: fileImport.handleFileSelect,
    handleImports: importInto((chosen, status, folderId) =>
      pdfImport.handleImports("readComprehensionPdf", folderId, status, chosen),
    ),
    handleImportsGeneric: importInto((chosen, status, folderId) =>
      fileImport.handleImports("readComprehensionFile", folderId, status, chosen, "generic", "imported_doc_files"),
    ),
    filePath: pdfImport.filePath,
    filePathGeneric: fileImport.filePath,
    batchUploadStatus: { ...pdfImport.batchUploadStatus, ...fileImport.batchUploadStatus },
    failedFiles: [...pdfImport.failedFiles, ...fileImport.failedFiles],
    isPDFUploadInProgress: pdfImport.isFileUploadInProgress || fileImport.isFileUploadInProgress,
  };
}
