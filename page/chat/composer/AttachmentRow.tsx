import { useTranslate } from "@kit/text/translation";
import { type AttachmentKind, withoutSignature } from "../sending/attachments";
import { AttachmentThumbnail } from "./AttachmentThumbnail";
import { nameInAddress } from "./attachmentFiles";
import css from "./ChatInput.module.css";
import type { AttachmentProps } from "./ChatInputProps";

interface AttachmentRowProps extends AttachmentProps {
  /** The progress of transcription and uploads in percent. */
  transcription?: number;
  upload?: number;
}

/** The files that go with the next message, and the progress of those that are still being uploaded. */
export function AttachmentRow({
  transcription,
  upload,
  onFilesUploaded,
  onVideoUploaded,
  ...held
}: AttachmentRowProps) {
  const thumbnails = (kind: AttachmentKind, addresses?: string[] | null) =>
    addresses?.map((address, index) => (
      <AttachmentThumbnail
        key={withoutSignature(address)}
        url={address}
        type={kind}
        {...nameInAddress(address)}
        onUploaded={() => onFilesUploaded?.(null, null, index, kind)}
      />
    ));

  return (
    <div className={css.attachments}>
      {held.videoUrl && (
        <AttachmentThumbnail url={held.videoUrl} type="video" onUploaded={() => onVideoUploaded?.(null)} />
      )}
      {thumbnails("file", held.fileUrls)}
      {thumbnails("image", held.imageUrls)}
      {thumbnails("audio", held.audioUrls)}
      <Progress label="Transcription in progress" percentage={transcription} />
      <Progress label="Upload in progress" percentage={upload} />
    </div>
  );
}

function Progress({ label, percentage }: { label: string; percentage?: number }) {
  const translate = useTranslate();
  if (percentage === undefined) return null;
  return (
    <span className={css.progress} role="progressbar" aria-label={translate(label)} aria-valuenow={percentage}>
      {translate(label)} <b>{percentage}</b>%
    </span>
  );
}
