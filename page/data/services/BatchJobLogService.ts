import type { BatchJobLog } from "../model/logs";
import { createBatchJobLog, deleteBatchJobLog, updateBatchJobLog } from "../operations/GraphQLMutations";
import { batchJobLogsByWorkspace, getBatchJobLog } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const batchJobLogs = recordOperations<BatchJobLog, "BatchJobLog">(
  { get: getBatchJobLog, create: createBatchJobLog, update: updateBatchJobLog, delete: deleteBatchJobLog },
  "BatchJobLog",
);

export const BatchJobLogService = {
  getBatchJobLog: givingRecord(batchJobLogs.get),
  createBatchJobLog: givingRecord(batchJobLogs.create),
  updateBatchJobLog: givingRecord(batchJobLogs.update),
  deleteBatchJobLog: givingRecord(batchJobLogs.delete),
  getBatchLogsByWorkspaceID: listBy<BatchJobLog, "batchJobLogsByWorkspace">(batchJobLogsByWorkspace, "workspaceID"),
};
