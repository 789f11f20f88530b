import { PageModal } from "../../PageModal";
import { TrainingLogDetails, type TrainingLogDetailsProps } from "./TrainingLogDetails";

export interface RequestPayloadModalProps extends TrainingLogDetailsProps {
  isModalOpen?: boolean;
  setIsModalOpen: (isOpen: boolean) => void;
}

/** The window with the details of a fine-tuning job, a benchmark run or a document's training data. */
export function RequestPayloadModal({ isModalOpen = false, setIsModalOpen, ...details }: RequestPayloadModalProps) {
  const close = () => setIsModalOpen(false);
  return (
    <PageModal
      isModalOpen={isModalOpen}
      setIsModalOpen={setIsModalOpen}
      closeModal={close}
      accessibilityLabel="Details"
      modalStyle={{ width: "95%", maxWidth: 900, height: "auto", maxHeight: "99%", margin: "auto" }}
      modalInnerContentStyle={{ gap: 15, padding: 30 }}
    >
      {isModalOpen && <TrainingLogDetails {...details} />}
    </PageModal>
  );
}
