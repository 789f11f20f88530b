import type { AppLog } from "../model/logs";
import { createAppLog, deleteAppLog, updateAppLog } from "../operations/GraphQLMutations";
import { appLogsByWorkspace, getAppLog } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const appLogs = recordOperations<AppLog, "AppLog">(
  { get: getAppLog, create: createAppLog, update: updateAppLog, delete: deleteAppLog },
  "AppLog",
);

export const AppLogService = {
  createAppLog: givingRecord(appLogs.create),
  updateAppLog: givingRecord(appLogs.update),
  deleteAppLog: givingRecord(appLogs.delete),
  getAppLogsByWorkspaceID: listBy<AppLog, "appLogsByWorkspace">(appLogsByWorkspace, "workspaceID"),
};
