import { useObservable } from "@kit/foundation/ObservableValue";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { isConnectedToCloud, lastMembersChange } from "@page/state/appValues";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect } from "react";
import { membersKey } from "./membersKey";

/** Keeps the active workspace's members in the store, and stores a copy for times without a connection. */
export function useWorkspaceMembers(workspaceID?: string) {
  const { dispatch } = useAppStateManager();
  const isConnected = useObservable(isConnectedToCloud);
  const lastChange = useObservable(lastMembersChange);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the members loads them again
  useEffect(() => {
    if (!workspaceID) return;
    return readUntilKnown(
      () => readMembers(workspaceID, isConnected),
      (members) => {
        if (isConnected) localStorage.setItem(membersKey, JSON.stringify(members));
        dispatch("SET_WORKSPACE_USERS", members);
      },
      (error) => console.error("loadUsersWorkspace error", error),
    );
  }, [workspaceID, isConnected, lastChange, dispatch]);
}

async function readMembers(workspaceID: string, isConnected: boolean): Promise<UserWorkspace[] | null> {
  if (!isConnected) return JSON.parse(localStorage.getItem(membersKey) ?? "null");
  const { data } = await WorkspaceQueryService.getWorkspaceUsers(workspaceID);
  return data.getUsersWorkspace;
}
