import { EnvironmentConfig } from "@page/session/EnvironmentConfig";
import { workspaceKey } from "./aiEndpoint";

export interface BatchUploadCall {
  workspaceid: string;
  filename: string;
  type: string;
  /** The workspace's key. */
  token?: string | null;
  /** The input in which the user has chosen the file. */
  file: { files: ArrayLike<File> | null };
  userid: string;
  config: object;
}

function uploadBatchFile({ workspaceid, filename, type, token, file, userid, config }: BatchUploadCall) {
  const chosen = file.files?.[0];
  if (!chosen) throw new Error("There is no file to upload");
  const form = new FormData();
  form.append("filename", chosen, filename);
  form.append("workspaceid", workspaceid);
  form.append("type", type);
  form.append("userid", userid);
  form.append("config", JSON.stringify({ ...config, fileUploadRequired: true }));
  return fetch(`${EnvironmentConfig.REST_ENDPOINT}/documents/uploadBatchParsing`, {
    method: "POST",
    headers: workspaceKey(token) ?? {},
    body: form,
  });
}

/** A public name, kept on purpose. */
export const BatchUploadService = { uploadBatchFile };
