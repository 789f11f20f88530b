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
    // As it is stored: fields without a value are not there.
    data={JSON.parse(JSON.stringify(data))}
    isModalOpen
    setIsModalOpen={onClose}
  />
);
