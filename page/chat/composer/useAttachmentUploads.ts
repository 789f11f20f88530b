import { extensionOf } from "@kit/foundation/extensionOf";
import { useObservable } from "@kit/foundation/ObservableValue";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { uploadFile } from "@page/data/services/uploadFile";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useEffectEvent, useState } from "react";
import type { ChatDraft, Upload } from "../ChatDraft";
import { attachmentKind } from "../sending/attachments";
import { findAddress } from "../sending/renewAddresses";
import { cleanName, sizeLimits, untakenText, withName } from "./attachmentFiles";
import type { AttachmentProps } from "./ChatInputProps";

const maxFiles = 5;
const maxNameLength = 100;

type Owner = Pick<AttachmentProps, "fileUrls" | "onFilesUploaded" | "onVideoUploaded" | "setVideoUrl">;

/**
 * Uploads files and hands them to the owner of the attachments. An upload that is under way when `leaving` is aborted
 * stays in the draft, and starts again when the user comes back.
 */
export function useAttachmentUploads(owner: Owner, draft: ChatDraft, leaving: AbortSignal) {
  const { getActiveWorkspace } = useAppHelpers();
  const toast = useToast();
  const uploads = useObservable(draft.uploads);
  const [percentage, setPercentage] = useState(0);

  const resume = useEffectEvent(() => {
    for (const upload of draft.uploads()) if (!upload.hasFailed) void bring(upload);
  });
  useEffect(() => resume(), []);

  const refuse = (message: string) => void toast.show(message, { type: "danger" });

  const without = ({ files }: Upload) => draft.uploads().filter((upload) => upload.files !== files);
  const note = (upload: Upload) => draft.uploads([...without(upload), upload]);
  const drop = (upload: Upload) => draft.uploads(without(upload));

  async function bring({ files, isVideo }: Upload) {
    const upload = { files, isVideo };
    note(upload);
    setPercentage(0);
    try {
      await (isVideo ? bringVideo(files[0]) : bringFiles(files));
      drop(upload);
    } catch (error) {
      if (leaving.aborted) return;
      console.error("Upload error:", error);
      note({ ...upload, hasFailed: true });
    }
  }

  /** Uploads a file. Returns nothing when the storage does not accept its name. */
  async function store(file: File, importType: string, onProgress: (percentage: number) => void) {
    const name = cleanName(file.name);
    if (name.length > maxNameLength) return refuse("File name can not be more than 100 characters.");
    const workspaceid = getActiveWorkspace()?.id ?? "";
    const { key } = await uploadFile(file, {
      filename: `${workspaceid}/${Date.now()}${name}`,
      importType,
      contentType: extensionOf(name),
      onProgress,
      signal: leaving,
    });
    const address = await findAddress(key, workspaceid);
    leaving.throwIfAborted();
    if (!address) throw new Error("The storage does not have an uploaded file");
    return { key, address: withName(address, file.name) };
  }

  /** Attaches either all of the files or none. */
  async function bringFiles(files: readonly File[]) {
    const stored = [];
    for (const [place, file] of files.entries()) {
      const showProgress = (done: number) => setPercentage(Math.round((place * 100 + done) / files.length));
      const attachment = await store(file, "imported_doc_files", showProgress);
      if (!attachment) return;
      stored.push(attachment);
    }
    owner.onFilesUploaded?.(
      stored.map(({ key }) => key),
      stored.map(({ address }) => address),
    );
  }

  async function bringVideo(file: File) {
    const video = await store(file, "imported_video_files", setPercentage);
    if (!video) return;
    // The order matters: `onVideoUploaded` also sets the address, to the key.
    owner.onVideoUploaded?.(video.key);
    owner.setVideoUrl?.(video.address);
  }

  function uploadAttachments(files: readonly File[]) {
    if (files.length === 0) return;
    if (files.length + (owner.fileUrls?.length ?? 0) > maxFiles) {
      return refuse("File limit exceeded. Maximum 5 files allowed.");
    }
    // No message can hold files of these kinds.
    const untaken = files.filter(({ name }) => !attachmentKind(cleanName(name)));
    if (untaken.length > 0) return refuse(untakenText(untaken));
    const tooLarge = files.find(({ size }) => size > sizeLimits.file);
    if (tooLarge) {
      return refuse(`File "${tooLarge.name}" exceeds the maximum size of 20 MB. Please upload a smaller file.`);
    }
    void bring({ files });
  }

  return {
    isUploading: uploads.some(({ hasFailed }) => !hasFailed),
    percentage,
    uploadAttachments,
    uploadVideo: (file: File) => bring({ files: [file], isVideo: true }),
    /** The files that could not be uploaded. */
    failedUploads: uploads.filter(({ hasFailed }) => hasFailed),
    retryUpload: (upload: Upload) => (upload.isVideo ? void bring(upload) : uploadAttachments(upload.files)),
    dropFailedUpload: drop,
  };
}
