import type { AppLog } from "@page/data/model/logs";
import { readJson } from "@page/data/records";
import { AppLogService } from "@page/data/services/AppLogService";
import type { TrainingDataService } from "@page/data/services/TrainingDataService";
import { putSteadily } from "@page/data/services/uploadFile";

type UploadCall = Parameters<typeof TrainingDataService.bulkImportUrlGeneration>[0];

export interface StoreCall extends Pick<AppLog, "workspaceID" | "type" | "event" | "createdBy"> {
  importType: string;
  /** Makes the file's name in the storage from the id of the import's log. */
  filenameOf: (logId: string) => string;
  /** The type with which the platform is asked for the address. */
  contentType?: string;
  /** The type with which the file is sent. Without it, the file's own type is used. */
  sentType?: string;
  requestAddress: (call: UploadCall) => Promise<{ body?: string } | null | undefined>;
  onProgress: (percentage: number) => void;
}

/** Uploads a file into the storage. It first creates the log by which the platform follows the import. */
export async function storeFile(file: File, call: StoreCall) {
  const { workspaceID, type, event, createdBy, importType, contentType, sentType, onProgress } = call;
  const log = await AppLogService.createAppLog({
    status: "dispatched",
    workspaceID,
    type,
    event,
    filename: file.name,
    createdBy,
  } as AppLog);
  const filename = call.filenameOf(log.id);
  const answer = await call.requestAddress({ filename, importType, contentType });
  const uploadURL = readJson<{ uploadURL?: string }>(answer?.body)?.uploadURL;
  if (!uploadURL) throw new Error("The platform gave no address for the upload");
  const status = await putSteadily(uploadURL, file, { type: sentType, onProgress });
  if (status !== 200) throw new Error(`The upload ended with status ${status}`);
  return filename;
}
