import { renewValues } from "@kit/forms/renewValues";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { lastPathInWorkspace } from "@page/state/appValues";
import { initialWorkspaceValues } from "@page/state/formDefinitions";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useWorkspaceChanges } from "@page/state/useWorkspaceUpdate";
import { useMemo, useState } from "react";
import type { ModalContentKey } from "../workspaces/WorkspaceForm";
import { fieldsOf, formValidationSchema, valuesOf } from "../workspaces/WorkspaceFormValues";
import { WorkspaceModalContent } from "../workspaces/WorkspaceModalContent";
import { SettingsColumn } from "./SettingsColumn";

/** The section with the workspace's name and rules, in which it can also be deleted. */
export function WorkspaceSettingsContainer() {
  const workspace = useAppHelpers().getActiveWorkspace();
  const [contentKey, setContentKey] = useState<ModalContentKey>("UPDATE");
  const storeChanges = useWorkspaceChanges();
  const deleteWorkspace = useWorkspaceDeletion();
  const initialValues = useMemo(() => (workspace?.title ? valuesOf(workspace) : initialWorkspaceValues), [workspace]);
  return (
    <SettingsColumn>
      <WorkspaceModalContent
        modalContentKey={contentKey}
        setModalContentKey={setContentKey}
        initialValues={initialValues}
        formValidationSchema={formValidationSchema}
        handleFormSubmit={(values) =>
          storeChanges((held) => fieldsOf(renewValues(initialValues, valuesOf(held), values)))
        }
        handleWorkspaceDeletion={() => workspace && deleteWorkspace(workspace.id)}
        onValuesChange={() => {}}
      />
    </SettingsColumn>
  );
}

/** Deletes the workspace. This goes on after the screen has been replaced by the list of workspaces. */
function useWorkspaceDeletion() {
  const { state, dispatch } = useAppStateManager();
  const toast = useToast();
  return async (workspaceID: string) => {
    try {
      await WorkspaceService.deleteWorkspace(workspaceID);
      dispatch(
        "SET_WORKSPACES",
        (state.workspaces ?? []).filter(({ id }) => id !== workspaceID),
      );
      lastPathInWorkspace(null);
      toast.show("WorkspaceDeletionCaption", { type: "success" });
    } catch (error) {
      console.error("Error while deleting the workspace", error);
      toast.show("WorkspaceDeletionFailedCaption", { type: "danger" });
    }
  };
}
