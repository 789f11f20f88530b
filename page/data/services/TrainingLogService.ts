import type { TrainingLog } from "../model/logs";
import { createTrainingLog, deleteTrainingLog, updateTrainingLog } from "../operations/GraphQLMutations";
import { getTrainingLog, trainingLogsByWorkspace } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const trainingLogs = recordOperations<TrainingLog, "TrainingLog">(
  { get: getTrainingLog, create: createTrainingLog, update: updateTrainingLog, delete: deleteTrainingLog },
  "TrainingLog",
);

export const TrainingLogService = {
  getTrainingLog: givingRecord(trainingLogs.get),
  createTrainingLog: givingRecord(trainingLogs.create),
  updateTrainingLog: givingRecord(trainingLogs.update),
  deleteTrainingLog: givingRecord(trainingLogs.delete),
  getTrainingLogsByWorkspaceID: listBy<TrainingLog, "trainingLogsByWorkspace">(trainingLogsByWorkspace, "workspaceID"),
};
