import { VoiceRecorderButton } from "./VoiceRecorderButton";

export const Idle = () => <VoiceRecorderButton />;
export const StopsOnSilence = () => <VoiceRecorderButton autoVoiceMode />;
