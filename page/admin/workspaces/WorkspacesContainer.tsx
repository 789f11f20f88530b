import { useUser } from "@page/auth/userContext";
import { asksForSecondFactor } from "@page/state/asksForSecondFactor";
import { appHistory } from "@page/state/Routing";
import { routes } from "@page/state/routes";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { loadBaseConfigs } from "@page/state/workspaceDefaults";
import { useEffect } from "react";
import { useSetUpWorkspaces } from "./useSetUpWorkspaces";
import { useWorkspaceCreation } from "./useWorkspaceCreation";
import { WorkspacesView } from "./WorkspacesView";

export { formValidationSchema } from "./WorkspaceFormValues";

/** The list of the user's workspaces, in which they can open them and create new ones. */
export function WorkspacesContainer() {
  const { state, dispatch } = useAppStateManager();
  const { user } = useUser();
  const creation = useWorkspaceCreation();
  useSetUpWorkspaces();
  useEffect(() => void loadBaseConfigs(), []);

  function handleWorkspaceSelection(id: string) {
    const workspace = state.workspaces?.find((other) => other.id === id);
    if (workspace && asksForSecondFactor(workspace, user)) return appHistory.push(routes.mfaRequired);
    dispatch("SET_ACTIVE_WORKSPACE_ID", id);
    appHistory.push(`/workspaces/${id}/chats`);
  }

  return (
    <WorkspacesView
      // Undefined while the workspaces are loading, so that nobody is told that there are none.
      workspaces={state.workspacesLoading && !state.workspaces?.length ? undefined : state.workspaces}
      userId={user.id}
      handleWorkspaceSelection={handleWorkspaceSelection}
      {...creation}
    />
  );
}
