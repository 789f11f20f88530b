import { AppText } from "@kit/text/AppText";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { useEffect, useState } from "react";
import { PageModal } from "../../PageModal";
import { type FileListing, TrainingFilesDownloadPicker } from "./TrainingFilesDownloadPicker";

interface LogFilesDialogProps {
  workspaceid: string;
  logId: string;
  /** The short name of the run's kind in requests, in lower case. */
  type: string;
  /** The kind of files that are offered. */
  fileType: string;
  context: "batch" | "training";
  onDownload: (selection: string[]) => void;
  onClose: () => void;
}

/** Offers the files of a job or run. Each opening loads the list again and starts without a selection. */
export function LogFilesDialog({ fileType, context, onDownload, onClose, ...log }: LogFilesDialogProps) {
  const { workspaceid, logId, type } = log;
  const [answer, setAnswer] = useState<{ ok: boolean; data: FileListing | null }>();
  const [selection, setSelection] = useState<string[]>([]);

  useEffect(() => {
    let isWanted = true;
    setAnswer(undefined);
    DocumentFilesService.getDocumentsByLogId(workspaceid, logId, type, context)
      .catch(() => ({ ok: false, data: null }))
      .then((newAnswer) => isWanted && setAnswer(newAnswer));
    return () => {
      isWanted = false;
    };
  }, [workspaceid, logId, type, context]);

  const listing = answer?.ok ? (answer.data ?? {}) : {};
  const height = answer && (listing.Contents?.length ?? 0) < 3 ? 410 : 450;
  return (
    <PageModal
      isModalOpen
      setIsModalOpen={onClose}
      closeModal={onClose}
      modalTitle="Download Data"
      modalStyle={{ width: "95%", maxWidth: 650, height, maxHeight: "95%", borderRadius: 12 }}
    >
      {answer ? (
        <>
          {!answer.ok && (
            <AppText color="var(--red)" wrapperStyle={{ padding: "0 20px 10px" }}>
              The available files could not be loaded. Please open this window again.
            </AppText>
          )}
          <TrainingFilesDownloadPicker
            context={context}
            type={fileType}
            filesResult={listing}
            selection={selection}
            onSelectionChange={setSelection}
            handleFormSubmit={() => onDownload(selection)}
          />
        </>
      ) : (
        <LoadingOverlay caption="Loading available files..." />
      )}
    </PageModal>
  );
}
