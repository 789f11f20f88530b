import { putFile } from "@kit/foundation/putFile";
import { type S3downloadUrlRequest, signedAddress } from "@kit/text/storedFiles";
import type { S3uploadUrlRequest } from "../AppQuantumEditorProps";

const folder = "imported-image";

export interface PictureStorage {
  workspaceid?: string;
  S3downloadUrlRequest?: S3downloadUrlRequest;
}

/** Where a stored picture can be read for a while; nothing where the platform has no such picture. */
export async function signedPicture(storedName: string, { workspaceid, S3downloadUrlRequest }: PictureStorage) {
  const filename = `${folder}/${workspaceid}/${storedName}`;
  return S3downloadUrlRequest && signedAddress(S3downloadUrlRequest, { filename, context: "pdf", workspaceid });
}

interface Upload {
  storedName: string;
  contentType: string;
  workspaceid?: string;
  S3uploadRequest?: S3uploadUrlRequest;
  /** From 0 to 100. */
  onProgress: (percentage: number) => void;
}

/** Stores a picture of a document and gives its address, without the part that permits the upload. */
export async function storePicture(file: File, { storedName, contentType, workspaceid, ...upload }: Upload) {
  const filename = `${workspaceid}/${storedName}`;
  const answer = await upload.S3uploadRequest?.({ filename, importType: folder, contentType });
  const { uploadURL } = JSON.parse(answer?.body || "{}") as { uploadURL?: string };
  if (!uploadURL) throw new Error("The platform gave no address for the upload");
  await putFile(uploadURL, file, upload);
  return uploadURL.split("?")[0] as string;
}
