import { RequestPayloadModal, type RequestPayloadModalProps } from "@page/controls/runs/details/RequestPayloadModal";

interface RequestWindowProps
  extends Pick<
    RequestPayloadModalProps,
    "path" | "requestPayload" | "data" | "parsingInProgress" | "isOutputUpToDate"
  > {
  onClose: () => void;
}

/** What the platform is asked, and what it has answered last. */
export const RequestWindow = ({ onClose, ...request }: RequestWindowProps) => (
  <RequestPayloadModal {...request} checkLength={false} isOutputExpanded isModalOpen setIsModalOpen={onClose} />
);
