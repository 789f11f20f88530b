/*
 * Lists the files made by a plan and opens one when its row is pressed. The stored key serves two
 * ends: whole, it is exchanged for a signed address; cut down to its last part, it gives the shown
 * name and the icon. Whether the dialog is open is decided by the parent, which only learns of a
 * wish to close through `onClose`.
 */
import { openFile } from "@kit/chat/media/openAddress";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { type S3downloadUrlRequest, signedAddress } from "@kit/text/storedFiles";
import { useToast } from "@kit/windows/toast/ToastProvider";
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

/** The files that the plan's steps have made. */
export function ArtifactsDialog({ isOpen, onClose, planArtifacts, ...storage }: ArtifactsDialogProps) {
  const toast = useToast();

  // The address is requested at the moment of the press, not when the list is drawn. A failure
  // ends in a toast and leaves the dialog open.
  async function open({ file_key }: PlanArtifact) {
    try {
      const { S3downloadUrlRequest, workspaceid } = storage;
      const address = await signedAddress(S3downloadUrlRequest, { filename: file_key, context: "pdf", workspaceid });
      // Thrown inside the try block so that an empty answer is logged and shown to the user just
      // like a failed request.
      if (!address) throw new Error("The platform gave no address for an artifact");
      openFile(address);
    } catch (error) {
      console.error("Error opening an artifact:", error);
      toast.show("The file could not be downloaded", { type: "danger" });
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

/** Agents write the keys, so a key may not be a text at all. */
function fileOf({ file_key }: { file_key: unknown }) {
  // "w/output/letter.docx" gives "letter.docx". Without a slash, lastIndexOf returns -1 and the
  // slice starts at 0, which keeps the whole key. A key that isn't a text gives an empty name.
  const name = typeof file_key === "string" ? file_key.slice(file_key.lastIndexOf("/") + 1).trim() : "";
  // Takes what follows the last dot, so "a.tar.gz" gives "gz", and a name without a dot gives
  // undefined.
  return { name, extension: /\.([^.]*)$/.exec(name)?.[1] };
}
