import { useToast } from "@kit/windows/toast/ToastProvider";
import { droppedAs, sizeLimits, type UploadKind, untakenText } from "./attachmentFiles";
import type { UploadRights } from "./ChatInputProps";
import type { useAttachmentUploads } from "./useAttachmentUploads";

type Uploads = Pick<ReturnType<typeof useAttachmentUploads>, "uploadAttachments" | "uploadVideo">;

/** Checks and uploads the files that the user picks, drops or pastes. */
export function useFileIntake({ uploadAttachments, uploadVideo }: Uploads, rights: UploadRights) {
  const toast = useToast();
  const refuse = (message: string) => void toast.show(message, { type: "danger" });

  function takePicked(files: File[], kind: UploadKind) {
    if (kind === "video") {
      const [video] = files;
      if (video?.size > sizeLimits.video) return refuse("File size exceeds 50MB. Please upload a smaller video.");
      return video && void uploadVideo(video);
    }
    const tooLarge = files.find(({ size }) => size > sizeLimits.file);
    if (tooLarge) return refuse(`File ${tooLarge.name} size exceeds 20MB. Please upload a smaller file.`);
    void uploadAttachments(files);
  }

  function takeDropped(files: File[]) {
    const ofKind = (kind: UploadKind) => files.filter((file) => droppedAs(file, rights) === kind);
    const [video, ...furtherVideos] = ofKind("video");
    const untaken = files.filter((file) => !droppedAs(file, rights));
    if (untaken.length > 0) refuse(untakenText(untaken));
    void uploadAttachments(ofKind("image"));
    if (furtherVideos.length > 0) toast.show("Only one video can be uploaded at a time", { type: "warning" });
    if (video?.size > sizeLimits.video) refuse("Video file size exceeds 50MB. Please upload a smaller video.");
    else if (video) void uploadVideo(video);
    void uploadAttachments(ofKind("audio"));
    void uploadAttachments(ofKind("file"));
  }

  function takePasted(image: File) {
    if (image.size > sizeLimits.pastedImage) refuse("File size exceeds 5MB. Please upload a smaller image.");
    else void uploadAttachments([image]);
  }

  return { takePicked, takeDropped, takePasted };
}
