import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { saveLogFiles } from "@page/controls/runs/details/saveLogFiles";
import type { LogDownload } from "@page/controls/runs/details/TrainingLogDetails";
import { useRunCreation } from "@page/controls/runs/useRunCreation";
import { inTurn } from "@page/data/inTurn";
import type { TrainingLog } from "@page/data/model/logs";
import { mergeRead, readJson } from "@page/data/records";
import type { PropertyUpdate } from "@page/data/services/recordOperations";
import { TrainingLogService } from "@page/data/services/TrainingLogService";
import { DOWNLOAD_OPTIONS } from "@page/state/optionTables";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRecordList } from "@page/state/useRecordList";
import { workspaceLists } from "@page/state/workspaceLists";
import type { FineTuningSettings } from "../configuration/FineTuningSettings";
import { runningStatuses } from "./jobKinds";

const isRunning = ({ status }: TrainingLog) => runningStatuses.includes(status ?? "");

/** What can be done with the workspace's fine-tuning jobs. Each attempt tells by a toast how it has ended. */
export function useTrainingJobs() {
  const { state } = useAppStateManager();
  const { newest, replaceAll, put, remove } = useRecordList("trainingLogs");
  const { getActiveWorkspace } = useAppHelpers();
  const userId = useUser().user.id;
  const toast = useToast();
  const create = useRunCreation("trainingLogs", isRunning);

  const succeed = (text: string, placement: "top" | "bottom" = "top") =>
    void toast.show(text, { type: "success", placement });
  const fail = (text: string, placement: "top" | "bottom" = "top") =>
    void toast.show(text, { type: "danger", placement });

  /** The jobs as the platform has them now: colleagues start and stop them too. */
  async function readJobs(workspaceID = state.activeWorkspaceID ?? "") {
    const before = newest();
    const jobs = await workspaceLists.trainingLogs(workspaceID);
    if (state.activeWorkspaceID === workspaceID) replaceAll(mergeRead(jobs, before, newest()));
    return jobs;
  }

  /** Nothing when there is no such job, or nobody can tell. */
  async function findJob(jobId: string, workspaceID?: string) {
    const jobs = await readJobs(workspaceID).catch((error) => console.error("Error loading training logs:", error));
    return jobs?.find(({ id }) => id === jobId);
  }

  /** Has the platform build a data set, from which a model can be trained. Gives whether it does. */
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
      const isStarted = await create((id) =>
        TrainingLogService.createTrainingLog({
          id,
          createdBy: userId,
          status: "dispatched",
          type,
          workspaceID,
          name,
          description,
          trainingConfig: JSON.stringify(config),
        }),
      );
      if (isStarted) succeed("TrainingCreationCaption");
      else fail("Another training is under way. Yours can start when it has ended.");
      return isStarted;
    } catch (error) {
      console.error("Error while creating training log", error);
      fail("TrainingCreationFailedCaption");
      return false;
    }
  }

  /** Has the platform train a model on a job's data set. Gives whether it does. */
  async function startFineTuning(jobId: string, settings: FineTuningSettings) {
    const workspaceID = state.activeWorkspaceID;
    const layers = settings.loraLayersRC;
    const parameters = { ...settings, loraLayersRC: layers?.length ? layers.map(({ id }) => id).join() : null };
    let wasStartedBefore = false;
    try {
      // From here on the training is paid for: the list must not offer it again, whatever becomes of the reload.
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
      const job = await findJob(jobId, workspaceID);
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
    void findJob(jobId, workspaceID);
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

    /** Takes back what the platform has not begun, and stops what it works on. */
    stopJob: (jobId: string) =>
      inTurn(jobId, async () => {
        // A deleted job that has begun meanwhile would go on unseen.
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
