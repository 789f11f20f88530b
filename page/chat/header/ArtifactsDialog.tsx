import { openFile } from "@kit/chat/media/openAddress";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { type S3downloadUrlRequest, signedAddress } from "@kit/text/storedFiles";
import { PageModal } from "@page/controls/PageModal";
import { frame } from "../ChatDialogs";
import type { PlanArtifact } from "../chatPlan";
import { mapFileExtensionWithIcon } from "./mapFileExtensionWithIcon";

export interface ArtifactsDialogProps {
  isOpen: boolean;
  onClose: () => void;
  planArtifacts: readonly PlanArtifact[];
  S3downloadUrlRequest: S3downloadUrlRequest;
  workspaceid?: string;
}

/** The files that the steps of a plan have made. */
export function ArtifactsDialog({ isOpen, onClose, planArtifacts, ...storage }: ArtifactsDialogProps) {
  async function open({ file_key }: PlanArtifact) {
    try {
      const { S3downloadUrlRequest, workspaceid } = storage;
      openFile(await signedAddress(S3downloadUrlRequest, { filename: file_key, context: "pdf", workspaceid }));
    } catch (error) {
      console.error("Error opening an artifact:", error);
    }
  }

  return (
    <PageModal
      {...frame}
      isModalOpen={isOpen}
      setIsModalOpen={onClose}
      closeModal={onClose}
      modalTitle="Artifacts available"
      modalStyle={{ ...frame.modalStyle, maxHeight: "99%" }}
      modalInnerContentStyle={{ ...frame.modalInnerContentStyle, gap: 15 }}
    >
      {planArtifacts.map((artifact, position) => (
        <AppText
          // biome-ignore lint/suspicious/noArrayIndexKey: two steps may have written the same file
          key={position}
          preventTranslation
          isClickable
          isTextLeftAligned
          onPress={() => open(artifact)}
          leftIcon={mapFileExtensionWithIcon(fileOf(artifact).extension, Assets)}
          iconSize={16}
          style={{ whiteSpace: "pre-line", overflowWrap: "anywhere" }}
        >
          {`File name: ${fileOf(artifact).name}\nStep definition: ${artifact.description_from_step_definition}`}
        </AppText>
      ))}
    </PageModal>
  );
}

/** Keys come from agents: one may be no text at all. */
function fileOf({ file_key }: { file_key: unknown }) {
  const name = typeof file_key === "string" ? file_key.slice(file_key.lastIndexOf("/") + 1).trim() : "";
  return { name, extension: /\.([^.]*)$/.exec(name)?.[1] };
}
