import type { EntityAI } from "@page/data/model/knowledge";
import { AppLogService } from "@page/data/services/AppLogService";
import type { DocumentType } from "@page/documents/DocumentEditor";
import { useFileImport } from "@page/documents/import/useFileImport";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import type { ImportValues } from "./ImportTrainingDataForm";
import { useBulkImport } from "./useBulkImport";

const fileKind = "gen_ai_training";

/** Makes training documents of files. They get the kind whose list is open. */
export function useTrainingDataImport(type: DocumentType, onImported: () => void) {
  const { appLogsReady } = useAppStateManager().state;
  const { getAppLogs } = useAppHelpers();
  const [isUploadOpen, setIsUploadOpen] = useState(false);
  const [topics, setTopics] = useState<EntityAI[]>([]);
  const importInBulk = useBulkImport();

  function showUpload(isOpen: boolean) {
    setTopics([]);
    setIsUploadOpen(isOpen);
  }
  function finish(isShown: boolean) {
    onImported();
    if (isShown) showUpload(false);
  }

  const importer = useFileImport({
    _importType: "imported-training-data",
    _importFile: fileKind,
    contentType: fileKind,
    _appLogImportType: "documentImport",
    _appLogImportEvent: "bulkImportGenAi file import",
    showSuccessOnUpload: false,
    flat: false,
    createDocument: true,
    uploadOnSelection: true,
    showPreview: true,
    allowMultiple: true,
    onShowPreview: () => showUpload(true),
    onDocumentsCreated: (_documents, isShown) => finish(isShown),
    onDocumentCreated: () => finish(true),
  });

  const waiting = getAppLogs("import", true, "dispatched");
  const isImportInProgress = getAppLogs("import").length > 0;
  return {
    importer,
    isUploadOpen,
    showUpload,
    topics,
    setTopics,
    chooseFiles(values: ImportValues) {
      if (["CONV", "DPO", "TOPIC"].includes(values.importType)) importer.handleFileSelect();
      else void importInBulk(values);
    },
    upload: () =>
      void importer.handleImports(type, null, "draft", topics, "generic", fileKind, "training", "dataImporter"),

    isImportEnabled: appLogsReady && !isImportInProgress,
    isImportInProgress,
    /** Missing while there is nothing to take back. */
    abortImport: waiting[0] && (() => AppLogService.deleteAppLog(waiting[0].id)),
  };
}
