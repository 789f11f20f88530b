import { RequestError, type Routes } from "../../http";
import type { Access } from "../access";
import { optionalText, requiredText } from "../input";
import type { FileStorage } from "./createFileStorage";

/** The folder of a file has the name of its import type, except for these types. */
const folders: Record<string, string> = { imported_audio_voices: "imported_audio_files" };

interface JobFolder {
  context: string;
  folder: string;
  logId: string;
}

export const fileRoutes = (
  files: FileStorage,
  { session, workspaceOf }: Access,
  /** Creates the files that a job's folder should hold. */
  writeJobFiles: (job: JobFolder) => Promise<void>,
): Routes => ({
  "GET /documents/requestUploadURL": session((input) => {
    const importType = requiredText(input, "importType");
    const key = `${folders[importType] ?? importType}/${requiredText(input, "filename")}`;
    return { body: JSON.stringify({ uploadURL: files.uploadAddress(key) }) };
  }),

  "GET /documents/requestDownloadURL": session(async (input) => {
    const filename = requiredText(input, "filename");
    const context = optionalText(input, "context") ?? "pdf";
    let key = filename;
    // For results of a job the page sends only the file's name. In all other cases it sends the whole key.
    if (context !== "pdf") {
      const job = jobFolder(input);
      await writeJobFiles(job);
      key = `${job.folder}/${filename}`;
    }
    const url = await files.downloadAddress(key);
    return url ? { url } : { message: `There is no file ${key}` };
  }),

  "GET /documents/getAvailableFilesForLog": session(async (input) => {
    const job = jobFolder(input);
    await writeJobFiles(job);
    return { Contents: files.keysBelow(job.folder).map((Key) => ({ Key })) };
  }),

  "POST /documents/uploadBatchParsing": async (request) => {
    const workspace = workspaceOf(request);
    const headers = { "content-type": String(request.headers["content-type"]) };
    const form = await new Response(new Uint8Array(await request.bytes()), { headers }).formData().catch(() => {
      throw new RequestError(400, "The body is not a form with a file");
    });
    const file = form.get("filename");
    if (!(file instanceof File)) throw new RequestError(400, '"filename" must be a file');
    const key = `batch/${workspace.id}/${file.name}`;
    await files.save(key, Buffer.from(await file.arrayBuffer()));
    return { json: { status: "Success", key } };
  },
});

/** The folder with the result files of a training or a benchmark run. */
function jobFolder(input: Record<string, unknown>): JobFolder {
  const context = requiredText(input, "context");
  const logId = requiredText(input, "logId");
  return { context, logId, folder: `${context}/${requiredText(input, "workspaceid")}/${logId}` };
}
