import { FailedStep } from "../FailedStep";
import type { useRecordingTranscript } from "./useRecordingTranscript";

export type WaitingRecordingsProps = Pick<
  ReturnType<typeof useRecordingTranscript>,
  "waitingCount" | "transcribeWaiting" | "dropRecordings"
>;

export const WaitingRecordings = ({ waitingCount, transcribeWaiting, dropRecordings }: WaitingRecordingsProps) =>
  waitingCount > 0 && (
    <FailedStep onRetry={transcribeWaiting} onDrop={dropRecordings}>
      {waitingCount === 1 ? "Your recording is not written down yet." : "Your recordings are not written down yet."}
    </FailedStep>
  );
