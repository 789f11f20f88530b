import type { SourcesSelection } from "@kit/chat/answerDetails";
import { AppChoice } from "@kit/windows/AppChoice";
import { ActionButton } from "@page/controls/ActionButton";
import { PageModal, type PageModalProps } from "@page/controls/PageModal";
import { steadyRegion } from "@page/controls/steadyRegion";
import type { KnowledgeDocument, StoredChat } from "@page/state/AppState";
import { useEffect, useRef } from "react";
import { ChatForm } from "./form/ChatForm";
import type { ChatFormValues } from "./form/ChatFormValues";
import type { PickedNode } from "./list/useTreeSelection";
import { SourcesDetails } from "./messages/SourcesDetails";

/** Properties that all dialogs of the screen share. */
export const frame = {
  animationType: "none",
  modalStyle: { width: "95%", maxWidth: 600, height: "fit-content" },
  modalInnerContentStyle: { padding: "10px 20px 0" },
} satisfies Partial<PageModalProps>;

export interface ChatDialogProps {
  /** "NEW_CHAT", "EDIT_CHAT" or "DELETE_NODE". Empty while no dialog is open. */
  treeViewActionContext: string;
  setDialogActionOnTree(action: string): void;
  selectedNode: PickedNode | null;
  selectedNodeToDelete: PickedNode | null;
  deleteNode(node: PickedNode | null): void;
  documents: readonly KnowledgeDocument[];
  /** Resolves to whether the chat was saved. */
  SaveChat(values: ChatFormValues, chat?: StoredChat): Promise<boolean>;
  creationOfNewChatInProgress: boolean;
}

const titles: Record<string, string> = { NEW_CHAT: "New Chat", EDIT_CHAT: "Edit chat" };

/** The dialog that creates, changes or deletes a chat. */
export const ChatDialog = steadyRegion(function ChatDialog({
  treeViewActionContext: action,
  setDialogActionOnTree,
  ...props
}: ChatDialogProps) {
  const close = () => setDialogActionOnTree("");
  const { selectedNode, selectedNodeToDelete, deleteNode } = props;

  const opening = useRef(0);
  useEffect(() => {
    if (action) opening.current += 1;
  }, [action]);

  async function handleFormSubmit(values: ChatFormValues, chat?: StoredChat) {
    const own = opening.current;
    const isSaved = await props.SaveChat(values, chat);
    // A save that ends late must not close a dialog that was opened since.
    if (isSaved && own === opening.current) close();
  }

  return (
    <PageModal
      {...frame}
      isModalOpen={action !== ""}
      setIsModalOpen={close}
      closeModal={close}
      modalTitle={titles[action]}
      accessibilityLabel="Delete chat"
    >
      {action === "DELETE_NODE" ? (
        <AppChoice
          {...deletionTexts(selectedNodeToDelete)}
          AppChoiceButton={ActionButton}
          wrapperStyle={{ margin: "20px auto", maxWidth: 600 }}
          onConfirmButtonPress={() => {
            close();
            deleteNode(selectedNodeToDelete);
          }}
          onCancelButtonPress={close}
        />
      ) : (
        action && (
          <ChatForm
            treeViewActionContext={action}
            selectedNode={selectedNode}
            documents={props.documents}
            handleFormSubmit={handleFormSubmit}
            creationofNewDocumentInProgress={props.creationOfNewChatInProgress}
          />
        )
      )}
    </PageModal>
  );
});

function deletionTexts(node: PickedNode | null) {
  const kind = node?.data?.droppable ? "node" : "chat";
  return {
    caption: `${kind}DeleteCaption`,
    subCaption: `${kind}DeleteSubCaption`,
    confirmCaption: `${kind}DeleteConfirmCaption`,
    cancelCaption: `${kind}DeleteCancelCaption`,
  };
}

interface ToolsDialogProps {
  /** The sources of the answer whose tools the user has pressed. */
  selectedSources?: SourcesSelection;
  onClose(): void;
}

export const ToolsDialog = steadyRegion(({ selectedSources, onClose }: ToolsDialogProps) => (
  <PageModal
    {...frame}
    modalStyle={{ ...frame.modalStyle, minHeight: 300, maxHeight: "90%" }}
    isModalOpen={selectedSources !== undefined}
    setIsModalOpen={onClose}
    closeModal={onClose}
    modalTitle="Tools details"
  >
    <SourcesDetails selectedSources={selectedSources} />
  </PageModal>
));
