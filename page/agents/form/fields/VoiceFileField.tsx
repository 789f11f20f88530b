import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { type ChangeEvent, type CSSProperties, type ReactNode, useRef, useState } from "react";
import css from "./VoiceFileField.module.css";

export interface VoiceFileFieldProps {
  /** Called with the chosen file, or with null when the current one is removed. */
  onFileSelection?: (file: File | null) => void;
  /** The storage key of the current file. */
  audioPath?: string | null;
  isFileUploadInProgress?: boolean;
  /** The progress of the upload in percent. */
  fileUploadProgress?: number;
  isVoiceRecordingInProgress?: boolean;
  style?: CSSProperties;
  /** Shown before the icons: a button that makes a recording instead. */
  children?: ReactNode;
}

const largestFileBytes = 10 * 1024 * 1024;
const tooLarge = "File size exceeds 10MB. Please upload a smaller audio file.";

/** The field for an agent's voice, which is a chosen or recorded file. */
export function VoiceFileField({
  onFileSelection,
  audioPath,
  isFileUploadInProgress = false,
  fileUploadProgress = 0,
  isVoiceRecordingInProgress = false,
  style,
  children,
}: VoiceFileFieldProps) {
  const toast = useToast();
  const input = useRef<HTMLInputElement>(null);
  const [refusal, setRefusal] = useState<string>();
  const color = audioPath ? "var(--orange)" : "var(--font_color)";
  const chooseFile = () => input.current?.click();

  function take(event: ChangeEvent<HTMLInputElement>) {
    const file = event.target.files?.[0];
    // Cleared, so that choosing the same file again counts as a change.
    event.target.value = "";
    if (!file) return;
    if (file.size <= largestFileBytes) return onFileSelection?.(file);
    setRefusal(tooLarge);
    toast.show(tooLarge, { type: "danger" });
  }

  function remove() {
    setRefusal(undefined);
    onFileSelection?.(null);
  }

  return (
    <div className={css.frame} data-set={Boolean(audioPath) || isFileUploadInProgress || undefined} style={style}>
      <input ref={input} type="file" accept="audio/*" hidden onChange={take} />
      {isFileUploadInProgress && fileUploadProgress !== 100 ? (
        <AppText preventTranslation fontWeight="bold" color="var(--orange)">
          {`Upload progress: ${fileUploadProgress}%`}
        </AppText>
      ) : (
        <>
          {isVoiceRecordingInProgress ? (
            <AppText fontWeight="bold" color="var(--orange)">
              Recording voice...
            </AppText>
          ) : (
            <AppText isClickable preventTranslation fontWeight="bold" color={color} onPress={chooseFile}>
              {audioPath ? `Voice file: ${audioPath.split("/")[2] ?? ""}` : (refusal ?? "No voice file selected")}
            </AppText>
          )}
          <div className={css.icons}>
            {children}
            <AppIcon icon={Assets.icons.audio} color={color} isClickable tooltip="Choose a file" onPress={chooseFile} />
            {audioPath && (
              <AppIcon icon={Assets.icons.close} color="var(--red)" isClickable tooltip="Remove" onPress={remove} />
            )}
          </div>
        </>
      )}
    </div>
  );
}
