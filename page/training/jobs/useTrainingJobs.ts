import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { saveLogFiles } from "@page/controls/runs/details/saveLogFiles";
import type { LogDownload } from "@page/controls/runs/details/TrainingLogDetails";
import { inTurn } from "@page/data/inTurn";
import type { TrainingLog } from "@page/data/model/logs";
import { mergeRead, withoutDeleted } from "@page/data/records";
import { allPages, type PropertyUpdate } from "@page/data/services/recordOperations";
import { TrainingLogService } from "@page/data/services/TrainingLogService";
import { AppConstants } from "@page/state/AppConstants";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import type { FineTuningSettings } from "../configuration/FineTuningSettings";

/** What can be done with the workspace's fine-tuning jobs. Each attempt tells by a toast how it has ended. */
export function useTrainingJobs() {
  const { state } = useAppStateManager();
  const { newest, replaceAll, put, remove } = useRecordList("trainingLogs");
  const { getActiveWorkspace, getTrainingLogInfo } = useAppHelpers();
  const userId = useUser().user.id;
  const toast = useToast();

  const succeed = (text: string, placement: "top" | "bottom" = "top") =>
    void toast.show(text, { type: "success", placement });
  const fail = (text: string, placement: "top" | "bottom" = "top") =>
    void toast.show(text, { type: "danger", placement });

  /** Has the platform build a data set, from which a model can be trained. Gives false for a name that it would refuse. */
  async function createJob(
    type: NonNullable<TrainingLog["type"]>,
    { name, description, baseModel }: FineTuningSettings,
    topics: readonly string[],
  ) {
    if (/\W/.test(name ?? "")) {
      console.error("Training config name contains spaces, special characters or hyphens");
      fail("Name contains spaces or special characters or hyphens");
      return false;
    }
    const workspaceID = state.activeWorkspaceID ?? "";
    const config = { ...getActiveWorkspace()?.trainingConfig, datasetOnly: false, baseModel, topics };
    try {
      const job = await TrainingLogService.createTrainingLog({
        createdBy: userId,
        status: "dispatched",
        type,
        workspaceID,
        name,
        description,
        trainingConfig: JSON.stringify(config),
      });
      if (state.activeWorkspaceID === workspaceID) replaceAll([job, ...newest().filter(({ id }) => id !== job.id)]);
      succeed("TrainingCreationCaption");
    } catch (error) {
      console.error("Error while creating training log", error);
      fail("TrainingCreationFailedCaption");
    }
    return true;
  }

  /** Has the platform train a model on a job's data set. */
  async function startFineTuning(jobId: string, settings: FineTuningSettings) {
    const workspaceID = state.activeWorkspaceID ?? "";
    const layers = settings.loraLayersRC;
    const config = {
      ...getTrainingLogInfo(jobId)?.trainingConfig,
      ...settings,
      loraLayersRC: layers?.length ? layers.map(({ id }) => id).join() : null,
    };
    try {
      // From here on the training is paid for: the list must not offer it again, whatever becomes of the reload.
      put(
        await TrainingLogService.updateTrainingLog(jobId, [
          { property: "status", value: "fineTuningRequested" },
          { property: "trainingConfig", value: JSON.stringify(config) },
        ]),
      );
      succeed("TrainingUpdateCaptionStart");
    } catch (error) {
      console.error("Error while creating training log", error);
      return fail("TrainingUpdateFailedCaption");
    }
    reload(workspaceID).catch((error) => console.error("Error loading training logs:", error));
  }

  async function reload(workspaceID: string) {
    const before = newest();
    const jobs = await allPages((next) => TrainingLogService.getTrainingLogsByWorkspaceID(workspaceID, next));
    if (state.activeWorkspaceID === workspaceID) replaceAll(mergeRead(withoutDeleted(jobs), before, newest()));
  }

  const update = async (jobId: string, ...changes: PropertyUpdate<TrainingLog>[]) =>
    put(await TrainingLogService.updateTrainingLog(jobId, changes));

  async function cancelJob(jobId: string) {
    try {
      await update(jobId, { property: "status", value: "cancellationRequested" });
      succeed("TrainingCancellationRequestedCaption");
    } catch {
      fail("TrainingCancellationFailedCaption");
    }
  }

  async function deleteJob(jobId: string) {
    try {
      await TrainingLogService.deleteTrainingLog(jobId);
      remove(jobId);
      succeed("TrainingDeletionCaption");
    } catch {
      fail("TrainingDeletionFailedCaption");
    }
  }

  return {
    createJob,
    startFineTuning,

    /** Takes back what the platform has not begun, and stops what it works on. */
    stopJob: (jobId: string) =>
      inTurn(jobId, async () => {
        const status = newest().find(({ id }) => id === jobId)?.status;
        if (status === "dispatched") await deleteJob(jobId);
        if (status === "inProgress") await cancelJob(jobId);
      }),

    async downloadFiles({ logId, selection, ...call }: LogDownload) {
      succeed("TrainingDataDownloadCaption", "bottom");
      try {
        const files = selection.map((id) => {
          const option = AppConstants.DOWNLOAD_OPTIONS.find(
            (candidate) => candidate.id === id && candidate.type === call.type.toUpperCase(),
          );
          if (!option) throw new Error(`There is no file ${id}`);
          return { filename: option.filename, savedAs: `TR-${logId}-${id}` };
        });
        await saveLogFiles({ ...call, logId, context: "training" }, files);
      } catch (error) {
        console.error("Training data download error", error);
        fail("TrainingDataDownloadFailedCaption", "bottom");
      }
    },

    /** Has the workspace use the model of this job. */
    swapModel: (jobId: string) =>
      update(
        jobId,
        { property: "lastActivation", value: Date.now() },
        { property: "status", value: "swapModelRequested" },
      ),
    updateField: (jobId: string, change: PropertyUpdate<TrainingLog>) => update(jobId, change),
  };
}
