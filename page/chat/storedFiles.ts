import type { StoredFileRequest } from "@kit/text/storedFiles";
import { DocumentFilesService } from "@page/data/services/DocumentFilesService";

/** One function for good: views that ask for one file at a time then share the request. */
export const S3downloadUrlRequest = async ({ workspaceid = "", ...file }: StoredFileRequest) =>
  (await DocumentFilesService.downloadUrlGeneration({ workspaceid, ...file })).data;
