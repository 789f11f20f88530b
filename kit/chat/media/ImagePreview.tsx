import { AppTouchable } from "@kit/foundation/AppTouchable";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import { type FileKind, fileKindIcon, fileNameOf } from "./fileKind";
import css from "./media.module.css";
import { openFile } from "./openAddress";
import { type FileStorage, useStoredFiles } from "./useStoredFiles";

export interface ImagePreviewProps extends FileStorage {
  /** The storage key. */
  path: string;
  type?: FileKind;
  /** Replaces the size of a picture. */
  imgStyle?: CSSProperties;
  /** In place of the file's name. */
  staticText?: string;
  /** Takes the file's address instead of opening it. */
  onPress?: (address: string) => void;
  leftIcon?: IconDefinition;
  iconSize?: number;
}

/** A stored file of a message: a small picture, or a link with its name. */
export function ImagePreview({
  path,
  type = "image",
  imgStyle,
  staticText,
  onPress = openFile,
  leftIcon,
  iconSize = 16,
  ...storage
}: ImagePreviewProps) {
  const address = useStoredFiles([path], storage)[0]?.address;
  const fileName = fileNameOf(path);
  if (!address) return null;

  if (type === "image") {
    return (
      <AppTouchable
        className={css.picture}
        // So that a width in percent refers to the place of this preview.
        style={imgStyle && { width: "100%" }}
        accessibilityLabel={fileName}
        onPress={() => openFile(address)}
      >
        <img src={address} alt="vq_image" style={imgStyle ?? { height: 64 }} />
      </AppTouchable>
    );
  }
  // A planner's own files, which it writes between its steps.
  if (path.includes("output/_internal_step_")) return null;
  return (
    <AppText
      preventTranslation
      isClickable
      onPress={() => onPress(address)}
      fontWeight="bold"
      color="var(--primary_text)"
      leftIcon={fileKindIcon(leftIcon, type)}
      iconSize={iconSize}
    >
      {staticText ?? fileName}
    </AppText>
  );
}
