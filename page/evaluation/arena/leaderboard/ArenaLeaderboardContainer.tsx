import { useAppStateManager } from "@page/state/useAppStateManager";
import { useArenaAgents } from "../arenaModes";
import { ArenaLeaderboardView } from "./ArenaLeaderboardView";
import { tallyBattles } from "./tallyBattles";
import { useBattles } from "./useBattles";

/** The results of the arena's battles in the selected mode. */
export function ArenaLeaderboardContainer() {
  const { activeWorkspaceID } = useAppStateManager().state;
  const { pool } = useArenaAgents();
  const { battles, status, reload } = useBattles(activeWorkspaceID);
  return <ArenaLeaderboardView dashboardData={tallyBattles(battles, pool)} status={status} onRetry={reload} />;
}
