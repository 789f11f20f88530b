import { openFile } from "@kit/chat/media/openAddress";
import { AppTouchable } from "@kit/foundation/AppTouchable";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import css from "./AttachmentThumbnail.module.css";

export interface AttachmentThumbnailProps {
  /** Called with null to remove the attachment. */
  onUploaded?: (nothing: null) => void;
  url: string;
  type?: "image" | "video" | "audio" | "file";
  fileName?: string;
  fileExtension?: string;
}

const { icons } = Assets;
const iconsByExtension: Record<string, IconDefinition | undefined> = {
  pdf: icons.pdf,
  doc: icons.docx,
  docx: icons.docx,
  xls: icons.spreadsheet,
  xlsx: icons.spreadsheet,
  csv: icons.spreadsheet,
  ppt: icons.ppt,
  pptx: icons.ppt,
  txt: icons.txt,
  md: icons.txt,
  json: icons.txt,
  html: icons.txt,
};

function iconOf({ type, fileExtension = "" }: AttachmentThumbnailProps) {
  if (type === "video") return icons.fileVideo;
  return type === "audio" ? icons.audio : (iconsByExtension[fileExtension.toLowerCase()] ?? icons.file);
}

/** A file that goes with the next message. It can be opened and removed. */
export function AttachmentThumbnail(props: AttachmentThumbnailProps) {
  const { onUploaded, url, type = "image", fileName, fileExtension } = props;
  const name = [fileName, fileExtension].filter(Boolean).join(".");
  return (
    <div className={css.attachment}>
      <AppIcon
        icon={icons.close}
        size={16}
        color="var(--red)"
        isClickable
        accessibilityLabel={`Remove ${name || type}`}
        wrapperStyle={{ alignSelf: "end" }}
        onPress={() => onUploaded?.(null)}
      />
      <AppTouchable className={css.picture} accessibilityLabel={`Open ${name || type}`} onPress={() => openFile(url)}>
        {type === "image" ? (
          <img src={url} alt="" />
        ) : (
          <AppIcon icon={iconOf(props)} size={24} color="var(--darkGrey)" />
        )}
      </AppTouchable>
      {fileName && (
        <span className={css.name} title={name}>
          {/* `bdi` keeps a final dot of the name from moving to its beginning. */}
          <bdi>{name}</bdi>
        </span>
      )}
    </div>
  );
}
