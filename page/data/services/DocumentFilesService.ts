import { foreignHttpClient } from "../HttpClient";
import { secureAPI } from "../secureAPI";
import { askAsUser } from "./platformRest";

export interface FileCall {
  workspaceid: string;
  /** The whole stored key. */
  filename: string;
  context?: string;
  logId?: string | null;
  type?: string | null;
}

export const DocumentFilesService = {
  /** The files that a training or batch job has written. */
  getDocumentsByLogId: (workspaceid: string, logId: string, type: string, context: string) =>
    askAsUser<{ Contents?: { Key: string }[] }>("GET", "/documents/getAvailableFilesForLog", {
      workspaceid,
      logId,
      type,
      context,
    }),

  /** A signed address from which the file can be read for a while. */
  downloadUrlGeneration: ({ filename, type, workspaceid, logId, context }: FileCall) =>
    askAsUser<{ url?: string }>("GET", "/documents/requestDownloadURL", {
      filename,
      type,
      workspaceid,
      logId,
      context,
    }),

  /** Sends a record to a presigned address, which is its own permission: no session goes with it. */
  bulkImportFileUpload: (url: string, body: unknown) => secureAPI(foreignHttpClient, "PUT", url, null, body),
};
