import { useUser } from "@page/auth/userContext";
import type { Workspace } from "@page/data/model/workspaces";
import { onUpdateWorkspaceSocket } from "@page/data/operations/SocketSubscriptions";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useSubscription } from "@page/state/useSubscription";
import { useEffect } from "react";

const hasToken = (workspace?: Partial<Workspace>) => !!workspace?.workspaceToken && !!workspace.workspaceTokenID;

/** Follows the active workspace and those of the user that the platform is still setting up. */
export function useLiveWorkspaces(workspaceID?: string) {
  const userId = useUser().user.id;
  const { state, dispatch } = useAppStateManager();
  const { workspaces = [] } = state;
  const isReady = hasToken(workspaces.find(({ id }) => id === workspaceID));

  useEffect(() => {
    if (isReady) dispatch("SET_WORKSPACE_READY", true);
  }, [isReady, dispatch]);

  const ids = [
    workspaceID,
    ...workspaces.filter((workspace) => workspace.userID === userId && !hasToken(workspace)).map(({ id }) => id),
  ].filter(Boolean);

  useSubscription<Partial<Workspace>>(
    ids.length > 0
      ? { query: onUpdateWorkspaceSocket, variables: { filter: { or: ids.map((id) => ({ id: { eq: id } })) } } }
      : null,
    // Events of other people's workspaces may arrive too. They carry tokens, so none is ever logged.
    (event) => {
      const held = state.workspaces?.find(({ id }) => id === event.id);
      const changed = held && withEvent(held, event, held.id === state.activeWorkspaceID);
      if (!changed || changed === held) return;
      dispatch(
        "SET_WORKSPACES",
        state.workspaces?.map((workspace) => (workspace === held ? changed : workspace)),
      );
    },
    "workspace",
  );
}

/** An event holds only part of the record, so it is laid over the copy that is there. */
function withEvent(held: Workspace, event: Partial<Workspace>, isActive: boolean): Workspace {
  if (!isActive) return { ...held, ...event };
  // The user may be changing the active workspace's settings: only the end of its set-up is taken over.
  if (hasToken(held) || !event.workspaceToken) return held;
  const { workspaceToken, workspaceTokenID, activeUntil } = event;
  return { ...held, workspaceToken, workspaceTokenID, activeUntil };
}
