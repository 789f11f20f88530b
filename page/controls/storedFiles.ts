import type { StoredFileRequest } from "@kit/text/storedFiles";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";
import { TrainingDataService } from "@page/data/services/TrainingDataService";

/** The function is always the same object, so that views that ask for the same file share one request. */
export const S3downloadUrlRequest = async ({ workspaceid = "", ...file }: StoredFileRequest) =>
  (await DocumentFilesService.downloadUrlGeneration({ workspaceid, ...file })).data;

export const S3uploadUrlRequest = async (file: Parameters<typeof TrainingDataService.bulkImportUrlGeneration>[0]) =>
  (await TrainingDataService.bulkImportUrlGeneration(file)).data;
