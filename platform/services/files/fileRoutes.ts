import { RequestError, type Routes } from "../../http";
import type { Access } from "../access";
import { optionalText, requiredText } from "../input";
import type { FileStorage } from "./createFileStorage";

export const fileRoutes = (files: FileStorage, { session, workspaceOf }: Access): Routes => ({
  "GET /documents/requestUploadURL": session((input) => {
    const key = `${requiredText(input, "importType")}/${requiredText(input, "filename")}`;
    return { body: JSON.stringify({ uploadURL: files.uploadAddress(key) }) };
  }),

  "GET /documents/requestDownloadURL": session(async (input) => {
    const filename = requiredText(input, "filename");
    const context = optionalText(input, "context") ?? "pdf";
    // For the results of a job the page names the file alone; everywhere else it names the whole key.
    const key = context === "pdf" ? filename : `${resultFolder(input)}/${filename}`;
    const url = await files.downloadAddress(key);
    return url ? { url } : { message: `There is no file ${key}` };
  }),

  "GET /documents/getAvailableFilesForLog": session((input) => ({
    Contents: files.keysBelow(resultFolder(input)).map((Key) => ({ Key })),
  })),

  "POST /documents/uploadBatchParsing": async (request) => {
    const workspace = workspaceOf(request);
    const headers = { "content-type": String(request.headers["content-type"]) };
    const form = await new Response(new Uint8Array(await request.bytes()), { headers }).formData().catch(() => {
      throw new RequestError(400, "The body is not a form with a file");
    });
    const file = form.get("filename");
    if (!(file instanceof File)) throw new RequestError(400, '"filename" must be a file');
    const key = `batch/${workspace.id}/${file.name}`;
    await files.save(key, file.type, Buffer.from(await file.arrayBuffer()));
    return { json: { status: "Success", key } };
  },
});

/** Where the platform keeps the result files of a training job or a benchmark run. */
const resultFolder = (input: Record<string, unknown>) =>
  ["context", "workspaceid", "logId"].map((name) => requiredText(input, name)).join("/");
