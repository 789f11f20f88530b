import { FailedStep } from "@page/controls/FailedStep";
import { WaitingRecordings, type WaitingRecordingsProps } from "@page/controls/speech/WaitingRecordings";
import { namesOf } from "./attachmentFiles";
import type { useAttachmentUploads } from "./useAttachmentUploads";

interface FailedStepsProps {
  uploads: Pick<ReturnType<typeof useAttachmentUploads>, "failedUploads" | "retryUpload" | "dropFailedUpload">;
  speech: WaitingRecordingsProps;
}

export const FailedSteps = ({ uploads, speech }: FailedStepsProps) => (
  <>
    {uploads.failedUploads.map((failed, position) => (
      <FailedStep
        // biome-ignore lint/suspicious/noArrayIndexKey: the same file may fail twice
        key={position}
        onRetry={() => uploads.retryUpload(failed)}
        onDrop={() => uploads.dropFailedUpload(failed)}
      >
        {`${namesOf(failed.files)} could not be attached.`}
      </FailedStep>
    ))}
    <WaitingRecordings {...speech} />
  </>
);
