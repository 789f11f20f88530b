import { AppText } from "@kit/text/AppText";
import { AppChoice } from "@kit/windows/AppChoice";
import { ActionButton } from "@page/controls/ActionButton";
import { PageModal } from "@page/controls/PageModal";
import { steadyRegion } from "@page/controls/steadyRegion";
import { useIsShown } from "@page/controls/useIsShown";
import { useState } from "react";
import { NodeForm, type NodeFormProps } from "./NodeForm";
import { UploadForm, type UploadFormProps } from "./UploadForm";
import type { PickedNode, Target } from "./useHubSelection";

interface ContentProps extends Omit<NodeFormProps, "target" | "onDone">, Omit<UploadFormProps, "folderId"> {
  getTarget: () => Target;
  deleteNode: (node: PickedNode) => void;
}

export interface TreeDialogProps extends Omit<ContentProps, "action"> {
  /** The action for which the dialog is open. Empty while it is closed. */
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

/** The dialog for all actions of the tree: creating, renaming, uploading and deleting. */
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
  // The dialog keeps the target with which it was opened, even if another row is picked meanwhile.
  const [target] = useState(getTarget);
  const { nodeToDelete } = target;
  const isShown = useIsShown();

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
  // By the time the platform answers, another dialog may be open. It must not be closed.
  return <NodeForm {...props} target={target} onDone={() => isShown.current && onClose()} />;
}

/** The texts for folders don't mention documents, because only empty folders can be deleted. */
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
