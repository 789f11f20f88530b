import type { CronJob } from "../model/integrations";
import { createCronJob, deleteCronJob, updateCronJob } from "../operations/GraphQLMutations";
import { cronJobsByAgent, cronJobsByPrompt, cronJobsByWorkspace, getCronJob } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const jobs = recordOperations<CronJob, "CronJob">(
  { get: getCronJob, create: createCronJob, update: updateCronJob, delete: deleteCronJob },
  "Job",
);

export const CronJobService = {
  createJob: jobs.create,
  updateJob: jobs.update,
  deleteJob: givingRecord(jobs.delete),
  getJobsByWorkspaceID: listBy<CronJob, "cronJobsByWorkspace">(cronJobsByWorkspace, "workspaceID"),
  getJobsByAgentID: listBy<CronJob, "cronJobsByAgent">(cronJobsByAgent, "agentID"),
  getJobsByPromptID: listBy<CronJob, "cronJobsByPrompt">(cronJobsByPrompt, "customPromptID"),
};
