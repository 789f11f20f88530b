import { useUser } from "@page/auth/userContext";
import type { Workspace } from "@page/data/model/workspaces";
import { onUpdateWorkspaceSocket } from "@page/data/operations/SocketSubscriptions";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useSubscription } from "@page/state/useSubscription";
import { useEffect } from "react";

const hasToken = (workspace?: Partial<Workspace>) => !!workspace?.workspaceToken && !!workspace.workspaceTokenID;

/** Follows changes of the active workspace, and of the user's workspaces that the platform is still setting up. */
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
    // There may be events of other people's workspaces. Events hold tokens, so none is ever logged.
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

/** Adds an event to the workspace in the store, because an event holds only a part of the record. */
function withEvent(held: Workspace, event: Partial<Workspace>, isActive: boolean): Workspace {
  if (!isActive) return { ...held, ...event };
  // The user may be changing the active workspace's settings, so the event only tells that its setup has ended.
  if (hasToken(held) || !event.workspaceToken) return held;
  const { workspaceToken, workspaceTokenID, activeUntil } = event;
  return { ...held, workspaceToken, workspaceTokenID, activeUntil };
}
