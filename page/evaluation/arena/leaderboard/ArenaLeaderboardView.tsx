import { useTheme } from "@kit/foundation/theme/theme";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { ArenaHeader } from "../ArenaHeader";
import { ArenaPlaceholder } from "../ArenaPlaceholder";
import { noMode } from "../arenaModes";
import css from "./ArenaLeaderboardView.module.css";
import { ArenaWinsChart } from "./ArenaWinsChart";
import { BattlesOverview, type BattlesOverviewProps } from "./BattlesOverview";
import type { ArenaLeaderboardData } from "./tallyBattles";

interface ArenaLeaderboardViewProps extends Pick<BattlesOverviewProps, "status" | "onRetry"> {
  dashboardData: ArenaLeaderboardData;
}

export function ArenaLeaderboardView({ dashboardData, ...reading }: ArenaLeaderboardViewProps) {
  const { selectedArenaMode } = useAppStateManager().state;
  const { theme } = useTheme().currentTheme;
  const agents = dashboardData._leaderBoardAgents;
  return (
    <AppBaseScreen contentContainerStyle={{ flex: "1 0 auto" }}>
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
          <BattlesOverview dashboardData={dashboardData} {...reading} className={css.overview} />
        </div>
      )}
    </AppBaseScreen>
  );
}
