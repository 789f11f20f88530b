import { mergeRead, withoutDeleted } from "@page/data/records";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { tellTrouble } from "@page/session/troubles";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect } from "react";

/** Loads the workspaces of a user into the store: those that can be read at once, the others as soon as they can. */
export function useWorkspaces(userId?: string) {
  const { state, dispatch } = useAppStateManager();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the store's handle is new with each drawing
  useEffect(() => {
    if (!userId) return;
    let isStopped = false;
    let endTrouble = () => {};
    dispatch("SET_WORKSPACES_LOADING", true);

    async function read(id: string) {
      const before = state.workspaces ?? [];
      const answers = await WorkspaceService.getWorkspacesByUserID(id);
      const workspaces = withoutDeleted(answers.map(({ data }) => data.getWorkspace));
      const isComplete = !answers.some(({ isMissing }) => isMissing);
      if (!isStopped && (isComplete || workspaces.length > 0)) {
        dispatch("SET_WORKSPACES", mergeRead(workspaces, before, state.workspaces ?? []));
      }
      if (!isComplete) throw new Error("Some workspaces gave no answer");
    }
    function end() {
      endTrouble();
      dispatch("SET_WORKSPACES_LOADING", false);
    }
    const stop = readUntilKnown(
      () => read(userId),
      end,
      (error) => {
        console.error("loadUsersWorkspace", error);
        endTrouble();
        endTrouble = tellTrouble("workspacesFailedToLoad");
      },
    );
    return () => {
      isStopped = true;
      stop();
      end();
    };
  }, [userId, dispatch]);
}
