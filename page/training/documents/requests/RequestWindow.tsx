import { RequestPayloadModal, type RequestPayloadModalProps } from "@page/controls/runs/details/RequestPayloadModal";

interface RequestWindowProps
  extends Pick<
    RequestPayloadModalProps,
    "path" | "requestPayload" | "data" | "parsingInProgress" | "isOutputUpToDate"
  > {
  onClose: () => void;
}

/** Shows the request to the platform and its last reply. */
export const RequestWindow = ({ onClose, ...request }: RequestWindowProps) => (
  <RequestPayloadModal {...request} checkLength={false} isOutputExpanded isModalOpen setIsModalOpen={onClose} />
);
