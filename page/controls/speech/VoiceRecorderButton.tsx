import { Assets } from "@kit/foundation/Assets";
import { AppIcon, type AppIconProps } from "@kit/text/AppIcon";
import { useRecorder } from "./useRecorder";
import { watchSilence } from "./watchSilence";

/** Properties that are not listed here go to the icon and override the button's own. */
export interface VoiceRecorderButtonProps extends AppIconProps {
  /** Called at the press, before the microphone is ready. */
  onRecordingStarted?: () => void;
  /** Called once for each recording. The caller revokes the address when it no longer needs it. */
  onRecordingCompleted?: (recording: Blob, address: string) => void;
  /** Called when a recording that was started has failed. */
  onRecordingFailed?: () => void;
  /** Called when a recording is stopped because it has lasted for ten minutes. */
  onForcedStop?: () => void;
  /** When the button is removed during a recording, the recording is completed. Otherwise it is dropped. */
  isKeptOnLeaving?: boolean;
  /** Ends the recording after a second of silence. */
  autoVoiceMode?: boolean;
  /** "low", "medium" or "high". */
  voiceSensitivity?: string;
}

const maxSeconds = 600;

/** The microphone button: one press starts a recording, the next one ends it. */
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
