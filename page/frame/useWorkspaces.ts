import type { Workspace } from "@page/data/model/workspaces";
import { mergeRead, withoutDeleted } from "@page/data/records";
import { WorkspaceService } from "@page/data/services/WorkspaceService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { tellTrouble } from "@page/session/troubles";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect } from "react";

/** Loads the workspaces of a user into the store. Those that can't be read at once follow as soon as they can. */
export function useWorkspaces(userId?: string) {
  const { state, dispatch } = useAppStateManager();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the store's handle is a new object at each drawing
  useEffect(() => {
    if (!userId) return;
    let isStopped = false;
    let endTrouble = () => {};
    dispatch("SET_WORKSPACES_LOADING", true);

    async function read(id: string) {
      const before = [...(state.workspaces ?? [])];
      const early = gather((workspaces) => {
        if (isStopped) return;
        const held = state.workspaces ?? [];
        const added = workspaces.filter(({ id }) => !held.some((other) => other.id === id));
        dispatch("SET_WORKSPACES", [...held, ...added]);
        before.push(...added);
      });
      const answers = await WorkspaceService.getWorkspacesByUserID(id, ({ data }) => early.add(data.getWorkspace));
      early.stop();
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

const gatheringMs = 50;

/** Collects the workspaces that arrive within a moment and hands them on together, without waiting for the rest. */
function gather(onWorkspaces: (workspaces: Workspace[]) => void) {
  const waiting: Workspace[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  function handOn() {
    timer = undefined;
    onWorkspaces(waiting.splice(0));
  }
  return {
    add(workspace: Workspace | null) {
      if (!workspace || workspace._deleted) return;
      waiting.push(workspace);
      timer ??= setTimeout(handOn, gatheringMs);
    },
    stop: () => clearTimeout(timer),
  };
}
