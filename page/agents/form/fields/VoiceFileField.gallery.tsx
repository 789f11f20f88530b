import { VoiceRecorderButton } from "@page/controls/speech/VoiceRecorderButton";
import { VoiceFileField } from "./VoiceFileField";

const key = "imported_audio_files/northwind/1767225600000chime.wav";

export const Empty = () => (
  <VoiceFileField>
    <VoiceRecorderButton />
  </VoiceFileField>
);
export const WithFile = () => <VoiceFileField audioPath={key} />;
export const Uploading = () => <VoiceFileField isFileUploadInProgress fileUploadProgress={40} />;
export const Recording = () => <VoiceFileField audioPath={key} isVoiceRecordingInProgress />;
