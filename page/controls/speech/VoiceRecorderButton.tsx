import { Assets } from "@kit/foundation/Assets";
import { AppIcon, type AppIconProps } from "@kit/text/AppIcon";
import { useRecorder } from "./useRecorder";
import { watchSilence } from "./watchSilence";

/** What is not named here goes to the icon and replaces the button's own. */
export interface VoiceRecorderButtonProps extends AppIconProps {
  /** At the press, before the microphone is there. */
  onRecordingStarted?: () => void;
  /** Once per recording. The owner revokes the address when it needs it no more. */
  onRecordingCompleted?: (recording: Blob, address: string) => void;
  /** The recording that was started will not come. */
  onRecordingFailed?: () => void;
  /** After ten minutes. */
  onForcedStop?: () => void;
  /** A recording that runs when the button goes is completed. Otherwise it is dropped. */
  isKeptOnLeaving?: boolean;
  /** A second of silence ends the recording. */
  autoVoiceMode?: boolean;
  /** "low", "medium" or "high". */
  voiceSensitivity?: string;
}

const maxSeconds = 600;

/** The microphone: one press starts a recording, the next one ends it. */
export function VoiceRecorderButton({
  onRecordingStarted,
  onRecordingCompleted,
  onRecordingFailed,
  onForcedStop,
  isKeptOnLeaving,
  autoVoiceMode = false,
  voiceSensitivity = "medium",
  ...iconProps
}: VoiceRecorderButtonProps) {
  const { isRecording, startRecording, stopRecording } = useRecorder({
    maxSeconds,
    onForcedStop,
    isKeptOnLeaving,
    onFailed: onRecordingFailed,
    onRecorded: (recording) => onRecordingCompleted?.(recording, URL.createObjectURL(recording)),
    onListening: autoVoiceMode ? (stream) => watchSilence(stream, voiceSensitivity, stopRecording) : undefined,
  });

  function start() {
    onRecordingStarted?.();
    void startRecording();
  }

  return (
    <AppIcon
      icon={isRecording ? Assets.icons.stopGeneration : Assets.icons.microphone}
      color={isRecording ? "var(--red)" : "var(--primary)"}
      size={16}
      isClickable
      accessibilityLabel={isRecording ? "Stop recording" : "Record"}
      onPress={isRecording ? stopRecording : start}
      {...iconProps}
    />
  );
}
