import { useUser } from "@page/auth/userContext";
import { GeneratorService } from "@page/data/services/GeneratorService";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { useDocumentEditor } from "@page/documents/useDocumentEditor";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";

/** Images can't be extracted from longer files. */
const mostPagesWithImages = 50;

/** The document that is open in the hub, with the header that the platform has stored. */
export function useHubDocument(documentId?: string) {
  const { user } = useUser();
  const { activeWorkspaceID } = useAppStateManager().state;
  const { agcEnabled } = useAppHelpers();
  const document = useDocumentEditor({
    documentId,
    workspaceid: activeWorkspaceID,
    user,
    updateMethod: TrainingDataService.updateTrainingData,
    createMethod: TrainingDataService.postTrainingData,
    route: "mrc_contents",
    documentType: "readComprehensionContent",
    backupProperty: "initialMRCValue",
    backupCommand: "SET_INITIAL_MRC_VALUE",
    savesSkipsForBooting: 0,
    isAGCEnabled: !!agcEnabled,
    fakeCheckMethod: GeneratorService.fakeCheck,
    fakeCheckScope: "fakeContentCheck",
    fakeCheckExecutionInterval: 1000,
    fakeCheckSkipsForBooting: 0,
  });

  const [storedHeader] = document.getAPIResult?.data ?? [];
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs at each reading of the header, also after "Cancel"
  useEffect(() => {
    if (!storedHeader) return;
    document.setDocumentStatus(storedHeader.status ?? "draft");
    document.setIsTopicUpdateModeEnabled(false);
  }, [documentId, document.lastrequestTime]);

  const [shortFileId, setShortFileId] = useState<string>();
  return {
    document,
    storedHeader,
    isExtractImagesAllowed: !!documentId && shortFileId === documentId,
    onPDFDocumentLoad(pageCount = Number.POSITIVE_INFINITY) {
      document.setIsPDFLoaded(true);
      setShortFileId(pageCount <= mostPagesWithImages ? documentId : undefined);
    },
  };
}
