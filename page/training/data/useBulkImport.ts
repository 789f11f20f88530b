import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { pickFiles } from "@page/documents/import/pickFiles";
import { storeFile } from "@page/documents/import/storeFile";
import { useAppStateManager } from "@page/state/useAppStateManager";
import type { ImportValues } from "./ImportTrainingDataForm";

/** Uploads a file that the platform then imports by itself. This is for all types of data except training documents. */
export function useBulkImport() {
  const { state } = useAppStateManager();
  const { id: createdBy } = useUser().user;
  const toast = useToast();

  async function upload(file: File, { importType, fileType }: ImportValues) {
    const workspaceID = state.activeWorkspaceID ?? "";
    toast.show("DocumentImportUploadStartedCaption", { type: "success" });
    try {
      await storeFile(file, {
        workspaceID,
        type: "import",
        event: "BULK_IMPORT",
        createdBy,
        importType: importType.toLowerCase(),
        filenameOf: (logId) => `${workspaceID}/${logId}.${fileType.toLowerCase()}`,
        requestAddress: async (call) => (await TrainingDataService.bulkImportUrlGeneration(call)).data,
        onProgress: () => {},
      });
    } catch (error) {
      console.error("Upload result", error);
      toast.show("DocumentImportUploadFailedCaption", { type: "danger" });
    }
  }

  return async (values: ImportValues) => {
    if (!state.appLogsReady) return;
    const [file] = await pickFiles("generic");
    if (file) await upload(file, values);
  };
}
