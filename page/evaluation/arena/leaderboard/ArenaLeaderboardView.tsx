import { AppBaseScreen } from "@kit/display/AppBaseScreen";
import { useTheme } from "@kit/foundation/theme/theme";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { ArenaHeader } from "../ArenaHeader";
import { ArenaPlaceholder } from "../ArenaPlaceholder";
import { noMode } from "../arenaModes";
import css from "./ArenaLeaderboardView.module.css";
import { ArenaWinsChart } from "./ArenaWinsChart";
import { BattlesOverview } from "./BattlesOverview";
import type { ArenaLeaderboardData } from "./tallyBattles";

interface ArenaLeaderboardViewProps {
  dashboardData: ArenaLeaderboardData;
  /** Some of the battles are not counted yet. */
  isLoading?: boolean;
}

export function ArenaLeaderboardView({ dashboardData, isLoading }: ArenaLeaderboardViewProps) {
  const { selectedArenaMode } = useAppStateManager().state;
  const { theme } = useTheme().currentTheme;
  const agents = dashboardData._leaderBoardAgents;
  return (
    <AppBaseScreen>
      <ArenaHeader />
      {selectedArenaMode === noMode ? (
        <ArenaPlaceholder />
      ) : (
        <div className={css.board}>
          <ArenaWinsChart
            maxHeight={600}
            dataset={{
              labels: agents.map(({ label }) => label),
              datasets: [
                {
                  label: "Wins",
                  data: agents.map(({ wins }) => wins),
                  backgroundColor: [
                    theme.primary,
                    theme.mediumGrey,
                    theme.orange,
                    theme.red,
                    theme.purple,
                    theme.yellow,
                  ],
                },
              ],
            }}
          />
          <BattlesOverview dashboardData={dashboardData} isLoading={isLoading} className={css.overview} />
        </div>
      )}
    </AppBaseScreen>
  );
}
