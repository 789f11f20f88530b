import { FailedStep } from "./FailedStep";

export const Recording = () => (
  <FailedStep onRetry={() => {}} onDrop={() => {}}>
    Your recording is not written down yet.
  </FailedStep>
);
