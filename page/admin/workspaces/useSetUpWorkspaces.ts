import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect } from "react";

const pauseMs = 3000;

/**
 * Looks regularly whether the platform has finished setting up new workspaces, and then opens them. The platform sends
 * only one event for this, which may get lost while the network is away, or arrive while the workspace is still being
 * filled.
 */
export function useSetUpWorkspaces() {
  const { workspaces = [] } = useAppStateManager().state;
  const { isWorkspaceInCreation, updateWorkspaceInContext } = useAppHelpers();
  const ids = workspaces.filter(isWorkspaceInCreation).map(({ id }) => id);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only other workspaces need another timer
  useEffect(() => {
    if (ids.length === 0) return;
    const timer = setInterval(() => ids.forEach(read), pauseMs);
    return () => clearInterval(timer);
  }, [ids.join()]);

  async function read(id: string) {
    try {
      const { data } = await WorkspaceQueryService.getWorkspace({ id });
      if (data.getWorkspace?.activeUntil) updateWorkspaceInContext(data.getWorkspace);
    } catch {
      // The platform may be reached at the next try.
    }
  }
}
