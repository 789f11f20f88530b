import { initialEditorValue } from "@kit/editor/documentValues";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { useSinglePress } from "@page/controls/useSinglePress";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { DeletedRecord } from "@page/data/services/recordOperations";
import { type TrainingDataDocument, TrainingDataService } from "@page/data/services/TrainingDataService";
import type { DocumentType } from "@page/documents/DocumentEditor";
import { changeStored } from "@page/documents/editing/readStored";
import { documentExtensionOf, storageKeyOf } from "@page/documents/import/externalPath";
import { newDocumentStep } from "@page/documents/useDocumentNavigation";
import { FileDownloads } from "@page/state/FileDownloads";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";

/** For each kind, the part of the address that opens its editor. */
const editorPaths: Partial<Record<DocumentType, string>> = {
  conversationalTraining: "documents/cn",
  readComprehensionTraining: "documents/cn",
  generativeTraining: "documents/gn",
};

/** The new document opens after this time, so that people can read the message about its creation. */
const openingDelayMs = 1000;

/** The functions that open, create and delete training documents. Each shows how it has ended. */
export function useDocumentActions() {
  const { activeWorkspaceID = "" } = useAppStateManager().state;
  const { id: userID } = useUser().user;
  const toast = useToast();

  const openDocument = (id: string, type: DocumentType = "nlpTraining", step?: object) =>
    appHistory.push(`/workspaces/${activeWorkspaceID}/${editorPaths[type] ?? "nlp"}/${id}`, step);

  async function download({ external_path, title = "" }: TrainingDataDocument) {
    const path = external_path ?? "";
    toast.show("TrainingDataDownloadCaption", { type: "success", placement: "bottom" });
    try {
      const { data, originalError } = await DocumentFilesService.downloadUrlGeneration({
        workspaceid: activeWorkspaceID,
        // The platform expects this word when no job is meant.
        logId: "null",
        type: documentExtensionOf(path),
        filename: storageKeyOf(path),
        context: "pdf",
      });
      if (!data?.url) throw originalError ?? new Error("The platform gave no address");
      await FileDownloads.download_files([{ download: data.url, filename: title }], true);
    } catch (error) {
      console.error("Training data download error", error);
      toast.show("TrainingDataDownloadFailedCaption", { type: "danger", placement: "bottom" });
    }
  }

  const [createDocument, isCreating] = useSinglePress(async (type: DocumentType) => {
    const { pathname } = location;
    try {
      const { data, originalError } = await TrainingDataService.postTrainingData({
        data: [
          {
            workspaceid: activeWorkspaceID,
            document: JSON.stringify(initialEditorValue),
            rawtext: "",
            trainingData: {},
            userID,
            type,
            status: "published",
            topics: [],
            scope: "training",
          },
        ],
      });
      const id = data?.data?.[0]?.id;
      if (!id) throw originalError ?? new Error("The platform created no document");
      toast.show("Training document created", { type: "success", placement: "top" });
      await new Promise((resolve) => setTimeout(resolve, openingDelayMs));
      // The document is not opened when the user has left the screen meanwhile.
      if (location.pathname === pathname) openDocument(id, type, newDocumentStep);
    } catch (error) {
      console.error("Error while creating training data", error);
      toast.show("TrainingDataCreationFailedCaption", { type: "danger", placement: "top" });
    }
  });

  const [deleteDocument, isDeleting] = useSinglePress(async (id: string, onDeleted: () => void) => {
    try {
      await changeStored(id, activeWorkspaceID, () => TrainingDataService.deleteTrainingData(id, activeWorkspaceID));
    } catch (error) {
      // With `DeletedRecord` the document is gone: the answer was lost, or a colleague was faster.
      if (!(error instanceof DeletedRecord)) {
        return void toast.show("DocumentDeletionFailedCaption", { type: "danger", id });
      }
    }
    onDeleted();
    toast.show("DocumentDeletionCaption", { type: "success", id });
  });

  return {
    /** Opens a document. One that was imported as a file is downloaded instead, except when it is for validation. */
    openOrDownload(document: TrainingDataDocument) {
      if (document.external_path && document.scope === "training") return void download(document);
      openDocument(
        String(document.id),
        document.type === "conversationalTraining" ? document.type : "generativeTraining",
      );
    },
    createDocument,
    isCreating,
    deleteDocument,
    isDeleting,
  };
}
