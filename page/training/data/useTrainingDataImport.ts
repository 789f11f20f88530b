import { useToast } from "@kit/windows/toast/ToastProvider";
import { useSinglePress } from "@page/controls/useSinglePress";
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

/** Creates training documents from files. They get the kind whose tab is open. */
export function useTrainingDataImport(type: DocumentType, onImported: () => void) {
  const { appLogsReady } = useAppStateManager().state;
  const { getAppLogs } = useAppHelpers();
  const [isUploadOpen, setIsUploadOpen] = useState(false);
  const [topics, setTopics] = useState<EntityAI[]>([]);
  const importInBulk = useBulkImport();
  const toast = useToast();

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
  const [abortImport] = useSinglePress(() =>
    AppLogService.deleteAppLog(waiting[0]?.id ?? "").catch((error) => {
      console.error("Error stopping an import:", error);
      toast.show("The import could not be stopped. Please try again.", { id: "stop import", type: "danger" });
    }),
  );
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
    /** Undefined when there is no import to cancel. */
    abortImport: waiting[0] && abortImport,
  };
}
