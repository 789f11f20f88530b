import { AppText } from "@kit/text/AppText";
import { AppChoice } from "@kit/windows/AppChoice";
import { ActionButton } from "@page/controls/ActionButton";
import { PageModal } from "@page/controls/PageModal";
import { steadyRegion } from "@page/controls/steadyRegion";
import { useEffect, useRef, useState } from "react";
import { NodeForm, type NodeFormProps } from "./NodeForm";
import { UploadForm, type UploadFormProps } from "./UploadForm";
import type { PickedNode, Target } from "./useHubSelection";

interface ContentProps extends Omit<NodeFormProps, "target" | "onDone">, Omit<UploadFormProps, "folderId"> {
  getTarget: () => Target;
  deleteNode: (node: PickedNode) => void;
}

export interface TreeDialogProps extends Omit<ContentProps, "action"> {
  /** The action that the dialog serves; empty while it is closed. */
  treeViewActionContext: string;
  setTreeViewActionContext: (action: string) => void;
}

const titles: Record<string, string> = {
  NEW_FOLDER: "New folder",
  EDIT_FOLDER: "Edit folder",
  NEW_DOCUMENT: "New live document",
  EDIT_DOCUMENT: "Edit document title",
  EDIT_PDF: "Edit PDF document title",
  UPLOAD_PDF: "Upload PDFs",
  IMPORT_FILE: "Import file",
};

/** Serves every action of the tree: making, naming, filling and deleting folders and documents. */
export const TreeDialog = steadyRegion(function TreeDialog({
  treeViewActionContext: action,
  setTreeViewActionContext,
  ...props
}: TreeDialogProps) {
  const { isPDFUploadInProgress } = props;
  const close = () => setTreeViewActionContext("");
  return (
    <PageModal
      isModalOpen={action !== ""}
      setIsModalOpen={close}
      closeModal={close}
      isCloseButtonVisible={!isPDFUploadInProgress}
      modalTitle={titles[action]}
      accessibilityLabel="Delete"
      animationType="none"
      modalStyle={{ width: "95%", maxWidth: 640, height: "fit-content", maxHeight: "95%" }}
      modalInnerContentStyle={{ padding: "10px 20px 0" }}
    >
      {action && <DialogContent key={action} action={action} {...props} onClose={close} />}
    </PageModal>
  );
});

function DialogContent({ onClose, ...props }: ContentProps & { onClose: () => void }) {
  const { action, getTarget, deleteNode } = props;
  // Whatever is picked meanwhile, the dialog stays with what it was opened for.
  const [target] = useState(getTarget);
  const { nodeToDelete } = target;
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  if (action === "DELETE_NODE") {
    return (
      <AppChoice
        {...deletionTexts(nodeToDelete)}
        AppChoiceButton={ActionButton}
        wrapperStyle={{ margin: "20px auto", maxWidth: 600 }}
        onConfirmButtonPress={() => {
          onClose();
          if (nodeToDelete) deleteNode(nodeToDelete);
        }}
        onCancelButtonPress={onClose}
      >
        <AppText preventTranslation fontWeight="bold" wrapperStyle={{ marginTop: 10 }}>
          {nodeToDelete?.data?.name}
        </AppText>
      </AppChoice>
    );
  }
  if (action === "UPLOAD_PDF" || action === "IMPORT_FILE") return <UploadForm {...props} folderId={target.folderId} />;
  // Another dialog may have taken this one's place while the platform answered.
  return <NodeForm {...props} target={target} onDone={() => isShown.current && onClose()} />;
}

/** Only empty folders can be deleted, so theirs say nothing of documents. */
const deletionTexts = (node: PickedNode | null) =>
  node?.data?.droppable
    ? {
        caption: "nodeDeleteCaption",
        subCaption: "nodeDeleteSubCaption",
        confirmCaption: "Click 'Confirm' to permanently delete the folder",
        cancelCaption: "Click 'Cancel' to abort the deletion of the folder",
      }
    : {
        caption: "documentDeleteCaption",
        subCaption: "documentDeleteSubCaption",
        confirmCaption: "documentDeleteConfirmCaption",
        cancelCaption: "documentDeleteCancelCaption",
      };
