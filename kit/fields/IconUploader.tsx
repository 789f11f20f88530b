/*
 * Shows a picture, a percentage or an upload hint in a pressable box, and passes a newly picked
 * file to the caller. A press clicks a hidden file input, whose change event ends in `take`, where
 * the size is checked. Neither the file nor the picture is kept here: the caller uploads it and
 * passes the new `imagePath` and the progress back as props.
 */
import { AppTouchable } from "@kit/foundation/AppTouchable";
import { Assets } from "@kit/foundation/Assets";
import { classNames } from "@kit/foundation/classNames";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { type ChangeEvent, type CSSProperties, useRef } from "react";
import css from "./IconUploader.module.css";

export interface IconUploaderProps {
  /** The chosen file, or null when the picture is removed. Uploading is the caller's business. */
  onFileSelection?: (file: File | null) => void;
  /** The address of the current picture. */
  imagePath?: string | null;
  /**
   * Hides the current picture, even when `imagePath` is set, and colours the border.
   */
  isFileUploadInProgress?: boolean;
  /** In percent. */
  fileUploadProgress?: number;
  /** A wide box instead of a small square. */
  isLargeLogo?: boolean;
  /**
   * Blocks the press and the input, and takes the remove button away.
   */
  disabled?: boolean;
  style?: CSSProperties;
  wrapperStyleCloseIcon?: CSSProperties;
  placeholderStyle?: CSSProperties;
  /**
   * The width of the image, not of the box: 108 by default in the wide box of 128, otherwise 36.
   */
  forcedImgWidth?: number;
  /**
   * Without it the image is 36 high, or as high as its proportions ask for in the wide box.
   */
  forcedImgHeight?: number;
  forcedImgRadius?: number;
}

/**
 * 1048576 bytes. A file of exactly this size is still accepted.
 */
const largestFileBytes = 1024 * 1024;

/** A picture that a press replaces by a PNG file. */
export function IconUploader({
  onFileSelection,
  imagePath,
  isFileUploadInProgress = false,
  fileUploadProgress = 0,
  isLargeLogo = false,
  disabled = false,
  style,
  wrapperStyleCloseIcon,
  placeholderStyle,
  forcedImgWidth = isLargeLogo ? 108 : 36,
  forcedImgHeight,
  forcedImgRadius = 20,
}: IconUploaderProps) {
  const toast = useToast();
  const input = useRef<HTMLInputElement>(null);
  // An empty address counts as no picture, just as null does.
  const hasPicture = Boolean(imagePath) && !isFileUploadInProgress;
  // At 100 percent the number gives way to the hint, while the orange border stays until the
  // caller ends the upload.
  const showsProgress = isFileUploadInProgress && fileUploadProgress !== 100;
  // Exactly one of these three flags is true at a time, so the box has one kind of content. At 42
  // percent, for example, `showsProgress` is true and the other two are false.
  const hasHint = !hasPicture && !showsProgress;

  function take(event: ChangeEvent<HTMLInputElement>) {
    // Read before the input is reset, because the reset also empties its list of files.
    const file = event.target.files?.[0];
    // Without this, the same file chosen again would not count as a change.
    event.target.value = "";
    // The list can be empty, and then the current picture stays. Passing null on would remove it.
    if (!file) return;
    if (file.size > largestFileBytes) {
      // The caller doesn't hear of a refused file, so the toast is the one place where the user
      // learns the reason.
      toast.show("File size exceeds 1MB. Please upload a smaller image.", { type: "danger" });
    } else {
      onFileSelection?.(file);
    }
  }

  // The remove button lies beside the pressable box and not inside it. Inside, a press on it would
  // also bubble to the box and open the file dialog.
  return (
    <div className={css.uploader} data-hint={(hasHint && !isLargeLogo) || undefined}>
      <input ref={input} type="file" accept="image/png" hidden disabled={disabled} onChange={take} />
      <AppTouchable
        className={classNames(css.box, hasPicture && css.picture)}
        isDisabled={disabled}
        accessibilityLabel={hasPicture ? "Replace the picture" : undefined}
        onPress={() => input.current?.click()}
        style={{
          width: isLargeLogo ? 128 : 36,
          height: isLargeLogo ? "auto" : 36,
          padding: hasPicture ? 0 : 5,
          borderColor: isFileUploadInProgress ? "var(--orange)" : undefined,
          ...style,
        }}
      >
        {hasPicture && (
          <img
            className={css.image}
            src={imagePath ?? undefined}
            alt="Uploaded icon"
            style={{
              width: forcedImgWidth,
              height: forcedImgHeight ?? (isLargeLogo ? "auto" : 36),
              borderRadius: forcedImgRadius,
            }}
          />
        )}
        {showsProgress && (
          <AppText preventTranslation className={css.progress} fontWeight="bold" color="var(--orange)">
            {`${fileUploadProgress}%`}
          </AppText>
        )}
        {hasHint && (
          <>
            <AppIcon icon={Assets.icons.image} size={24} />
            <AppText className={css.hint} fontWeight="bold" style={placeholderStyle}>
              Upload a .png file
            </AppText>
          </>
        )}
      </AppTouchable>
      {hasPicture && !disabled && (
        <span className={css.remove} style={wrapperStyleCloseIcon}>
          <AppIcon
            icon={Assets.icons.close}
            size={12}
            color="var(--red)"
            isClickable
            accessibilityLabel="Remove the picture"
            onPress={() => onFileSelection?.(null)}
          />
        </span>
      )}
    </div>
  );
}
