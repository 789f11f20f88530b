import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { saveLogFiles } from "@page/controls/runs/details/saveLogFiles";
import type { LogDownload } from "@page/controls/runs/details/TrainingLogDetails";
import { useRunCreation } from "@page/controls/runs/useRunCreation";
import { inTurn } from "@page/data/inTurn";
import type { BatchJobLog } from "@page/data/model/logs";
import { BatchJobLogService } from "@page/data/services/BatchJobLogService";
import { BATCH_DOWNLOAD_OPTIONS } from "@page/state/optionTables";
import { readListOnce } from "@page/state/readList";
import { readBatchLog } from "@page/state/trainingLookups";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import { workspaceLists } from "@page/state/workspaceLists";
import type { BatchRunConfig } from "./BatchRunConfig";
import { isUnderWay } from "./runKinds";

/** What can be done with the workspace's benchmark runs. */
export function useBatchRuns() {
  const store = useAppStateManager();
  const { state } = store;
  const { newest, remove } = useRecordList("batchLogs");
  const { getBatchLogInfo } = useAppHelpers();
  const createdBy = useUser().user.id;
  const toast = useToast();
  const create = useRunCreation("batchLogs", isUnderWay);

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
        const isStarted = await create(async (id) =>
          readBatchLog(await BatchJobLogService.createBatchJobLog({ id, ...run })),
        );
        if (!isStarted) {
          toast.show("Another benchmark run is under way. Yours can start when it has ended.", { type: "warning" });
          return;
        }
      } catch (error) {
        console.error("Error on batch initiation", error);
        toast.show("batchParsingCreationFailedCaption", { type: "danger", placement: "bottom" });
        return;
      }
      await readListOnce(store, "batchLogs", workspaceLists.batchLogs).catch((error) =>
        console.error("Error loading batch logs:", error),
      );
    },

    /** Only what has not ended can be cancelled. */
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
