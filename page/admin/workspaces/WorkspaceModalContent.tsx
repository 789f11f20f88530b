import { AppChoice } from "@kit/windows/AppChoice";
import { ActionButton } from "@page/controls/ActionButton";
import { appHistory } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { WorkspaceForm, type WorkspaceFormProps } from "./WorkspaceForm";

interface WorkspaceModalContentProps extends WorkspaceFormProps {
  handleWorkspaceDeletion?(): void;
}

/** The workspace form, or the question before the workspace is deleted. */
export function WorkspaceModalContent({ handleWorkspaceDeletion, ...form }: WorkspaceModalContentProps) {
  const { modalContentKey, setModalContentKey, setIsModalOpen } = form;
  if (modalContentKey !== "DELETE") return <WorkspaceForm {...form} />;
  return (
    <AppChoice
      AppChoiceButton={ActionButton}
      caption="You are about to delete a workspace"
      subCaption="A deleted workspace cannot be brought back. Are you sure?"
      cancelCaption="Click 'Cancel' to abort the deletion of the workspace"
      confirmCaption="Click 'Confirm' to permanently delete the workspace"
      onConfirmButtonPress={() => {
        handleWorkspaceDeletion?.();
        setIsModalOpen?.(false);
        appHistory.push(routes.workspaces);
      }}
      onCancelButtonPress={() => {
        setIsModalOpen?.(false);
        setModalContentKey?.("UPDATE");
      }}
      wrapperStyle={{ alignSelf: "center", maxWidth: 600 }}
    />
  );
}
