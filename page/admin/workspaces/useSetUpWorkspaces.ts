import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect } from "react";

const pauseMs = 3000;

/**
 * Opens the workspaces that the platform has finished setting up. Its event for that may come while a new workspace is
 * still being filled, or while the network is away, and comes only once.
 */
export function useSetUpWorkspaces() {
  const { workspaces = [] } = useAppStateManager().state;
  const { isWorkspaceInCreation, updateWorkspaceInContext } = useAppHelpers();
  const ids = workspaces.filter(isWorkspaceInCreation).map(({ id }) => id);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another set of workspaces begins anew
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
      // The next reading may reach the platform.
    }
  }
}
