import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { useLoadedRecords } from "@page/controls/records/useLoadedRecords";
import { saveLogFiles } from "@page/controls/runs/details/saveLogFiles";
import type { LogDownload } from "@page/controls/runs/details/TrainingLogDetails";
import { useRunCreation } from "@page/controls/runs/useRunCreation";
import { inTurn } from "@page/data/inTurn";
import type { TrainingLog } from "@page/data/model/logs";
import { readJson } from "@page/data/records";
import type { PropertyUpdate } from "@page/data/services/recordOperations";
import { TrainingLogService } from "@page/data/services/TrainingLogService";
import { DOWNLOAD_OPTIONS } from "@page/state/optionTables";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import type { FineTuningSettings } from "../configuration/FineTuningSettings";
import { runningStatuses } from "./jobKinds";

const service = { get: TrainingLogService.getTrainingLog, create: TrainingLogService.createTrainingLog };
const isRunning = ({ status }: TrainingLog) => runningStatuses.includes(status ?? "");

/** The functions that start, stop and delete the workspace's fine-tuning jobs. Each shows how it has ended. */
export function useTrainingJobs() {
  const { state } = useAppStateManager();
  const { newest, put, remove } = useRecordList("trainingLogs");
  const { getActiveWorkspace } = useAppHelpers();
  const userId = useUser().user.id;
  const toast = useToast();
  const create = useRunCreation("trainingLogs", isRunning, service);
  const { reload } = useLoadedRecords("trainingLogs", { recordsName: "training logs" });

  const succeed = (text: string, placement: "top" | "bottom" = "top") =>
    void toast.show(text, { type: "success", placement });
  const fail = (text: string, placement: "top" | "bottom" = "top") =>
    void toast.show(text, { type: "danger", placement });

  /**
   * Reads the job again, because colleagues may have started or stopped it. Resolves to nothing when it can't be read.
   */
  async function findJob(jobId: string) {
    const job = await service.get(jobId).catch((error) => console.error("Error reading a training log:", error));
    if (job && !job._deleted) put(job);
    return job;
  }

  /**
   * Asks the platform for a data set, on which a model can then be trained. Resolves to whether the job has started.
   */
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
      const isStarted = await create({
        createdBy: userId,
        status: "dispatched",
        type,
        workspaceID,
        name,
        description,
        trainingConfig: JSON.stringify(config),
      });
      if (isStarted) succeed("TrainingCreationCaption");
      else fail("Another training is under way. Yours can start when it has ended.");
      return isStarted;
    } catch (error) {
      console.error("Error while creating training log", error);
      fail("TrainingCreationFailedCaption");
      return false;
    }
  }

  /** Asks the platform to train a model on a job's data set. Resolves to whether the training has started. */
  async function startFineTuning(jobId: string, settings: FineTuningSettings) {
    const layers = settings.loraLayersRC;
    const parameters = { ...settings, loraLayersRC: layers?.length ? layers.map(({ id }) => id).join() : null };
    let wasStartedBefore = false;
    try {
      // The training costs money from now on, so the list must not offer it again, even when loading the job fails.
      put(
        await TrainingLogService.updateTrainingLog(jobId, ({ status, trainingConfig }) => {
          wasStartedBefore = status !== "datasetReady";
          if (wasStartedBefore) throw new Error(`The job is ${status} already`);
          const config = { ...readJson<object>(trainingConfig), ...parameters };
          return { status: "fineTuningRequested", trainingConfig: JSON.stringify(config) };
        }),
      );
    } catch (error) {
      console.error("Error while creating training log", error);
      const job = await findJob(jobId);
      if (wasStartedBefore) {
        toast.show("This training has been started already", { type: "warning", placement: "top" });
        return true;
      }
      if (!job || !isRunning(job)) {
        fail("TrainingUpdateFailedCaption");
        return false;
      }
    }
    succeed("TrainingUpdateCaptionStart");
    void reload();
    return true;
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

    /** Deletes a job that has not begun, and stops one that is running. */
    stopJob: (jobId: string) =>
      inTurn(jobId, async () => {
        // The status is read again, because a job that has begun would go on unseen after it was deleted.
        const { status } = (await findJob(jobId)) ?? newest().find(({ id }) => id === jobId) ?? {};
        if (status === "dispatched") await deleteJob(jobId);
        if (status === "inProgress") await cancelJob(jobId);
      }),

    async downloadFiles({ logId, selection, ...call }: LogDownload) {
      succeed("TrainingDataDownloadCaption", "bottom");
      try {
        const files = selection.map((id) => {
          const option = DOWNLOAD_OPTIONS.find(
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

    /** Makes the workspace use the model of this job. */
    swapModel: (jobId: string) =>
      update(
        jobId,
        { property: "lastActivation", value: Date.now() },
        { property: "status", value: "swapModelRequested" },
      ),
    updateField: (jobId: string, change: PropertyUpdate<TrainingLog>) => update(jobId, change),
  };
}
