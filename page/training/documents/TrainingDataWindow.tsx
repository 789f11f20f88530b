import { RequestPayloadModal } from "@page/controls/runs/details/RequestPayloadModal";

interface TrainingDataWindowProps {
  /** What models learn from the document. */
  data: unknown;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}

export const TrainingDataWindow = ({ data, isOpen, setIsOpen }: TrainingDataWindowProps) => (
  <RequestPayloadModal
    path="trainingdata"
    title="Training data"
    checkLength={false}
    data={data}
    isModalOpen={isOpen}
    setIsModalOpen={setIsOpen}
  />
);
