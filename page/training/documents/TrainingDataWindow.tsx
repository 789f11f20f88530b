import { RequestPayloadModal } from "@page/controls/runs/details/RequestPayloadModal";

interface TrainingDataWindowProps {
  /** What models learn from the document. */
  data: unknown;
  onClose: () => void;
}

export const TrainingDataWindow = ({ data, onClose }: TrainingDataWindowProps) => (
  <RequestPayloadModal
    path="trainingdata"
    title="Training data"
    checkLength={false}
    // Shows the data as it is stored, where fields without a value are missing.
    data={JSON.parse(JSON.stringify(data))}
    isModalOpen
    setIsModalOpen={onClose}
  />
);
