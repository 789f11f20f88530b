import { useTranslate } from "@kit/text/translation";
import type { AttachmentKind } from "../sending/attachments";
import { AttachmentThumbnail } from "./AttachmentThumbnail";
import { nameInAddress } from "./attachmentFiles";
import css from "./ChatInput.module.css";
import type { AttachmentProps } from "./ChatInputProps";

interface AttachmentRowProps extends AttachmentProps {
  /** Percentages of what is under way. */
  transcription?: number;
  upload?: number;
}

/** What goes with the next message, and what is on its way there. */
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
        key={address}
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
