import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { useLoadedRecords } from "@page/controls/records/useLoadedRecords";
import { saveLogFiles } from "@page/controls/runs/details/saveLogFiles";
import type { LogDownload } from "@page/controls/runs/details/TrainingLogDetails";
import { useRunCreation } from "@page/controls/runs/useRunCreation";
import { inTurn } from "@page/data/inTurn";
import type { BatchJobLog } from "@page/data/model/logs";
import { BatchJobLogService } from "@page/data/services/BatchJobLogService";
import { BATCH_DOWNLOAD_OPTIONS } from "@page/state/optionTables";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import type { BatchRunConfig } from "./BatchRunConfig";
import { isUnderWay } from "./runKinds";

const service = { get: BatchJobLogService.getBatchJobLog, create: BatchJobLogService.createBatchJobLog };

/** The functions that start, cancel and delete the workspace's benchmark runs. */
export function useBatchRuns() {
  const { state } = useAppStateManager();
  const { newest, remove } = useRecordList("batchLogs");
  const { getBatchLogInfo } = useAppHelpers();
  const createdBy = useUser().user.id;
  const toast = useToast();
  const create = useRunCreation("batchLogs", isUnderWay, service);
  const { reload } = useLoadedRecords("batchLogs", { recordsName: "batch logs" });

  return {
    async startRun(type: BatchJobLog["type"], config: BatchRunConfig) {
      const workspaceID = state.activeWorkspaceID ?? "";
      const benchmark = state.benchmarks.find(({ id }) => id === config.benchmarkID);
      const run = {
        name: `${config.name}-${benchmark?.name}`,
        description: config.description,
        agentID: config.agentId,
        reviewerAgentID: config.reviewerAgentID,
        benchmarkID: config.benchmarkID,
        status: "dispatched",
        type,
        workspaceID,
        batchConfig: JSON.stringify(config),
        createdBy,
      } as const;
      try {
        if (!(await create(run))) {
          toast.show("Another benchmark run is under way. Yours can start when it has ended.", { type: "warning" });
          return;
        }
      } catch (error) {
        console.error("Error on batch initiation", error);
        toast.show("batchParsingCreationFailedCaption", { type: "danger", placement: "bottom" });
        return;
      }
      await reload();
    },

    /** Cancels a run that has not ended yet. */
    cancelRun: (id: string) =>
      inTurn(id, async () => {
        if (!newest().some((run) => run.id === id && isUnderWay(run))) return;
        try {
          await BatchJobLogService.deleteBatchJobLog(id);
          remove(id);
          toast.show("BatchDeletionCaption", { type: "success", placement: "top" });
        } catch {
          toast.show("BatchDeletionFailedCaption", { type: "danger", placement: "top" });
        }
      }),

    async downloadFiles({ workspaceid, logId, selection }: LogDownload) {
      try {
        const files = selection
          .flatMap((chosen) => BATCH_DOWNLOAD_OPTIONS.find(({ id }) => id === chosen) ?? [])
          .map(({ id, filename }) => ({ filename, savedAs: `BT-${logId}-${id}` }));
        const type = getBatchLogInfo(logId)?.type.toLowerCase();
        await saveLogFiles({ workspaceid, logId, type, context: "batch" }, files);
      } catch (error) {
        console.error("Batch data download error", error);
      }
    },
  };
}
