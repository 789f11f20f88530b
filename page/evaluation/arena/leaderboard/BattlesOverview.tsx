import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import type { ComponentProps } from "react";
import css from "./BattlesOverview.module.css";
import { LabelValueRow } from "./LabelValueRow";
import type { ArenaLeaderboardData } from "./tallyBattles";
import type { BattlesReading } from "./useBattles";

export interface BattlesOverviewProps extends ComponentProps<"section"> {
  dashboardData: ArenaLeaderboardData;
  /** Tells whether all battles are counted. */
  status?: BattlesReading["status"];
  onRetry?: () => void;
}

/** The results in figures: the totals, and then the agents, starting with the most wins. */
export function BattlesOverview({ dashboardData, status, onRetry, ...rest }: BattlesOverviewProps) {
  const ranking = dashboardData._leaderBoardAgents.toSorted((one, other) => other.wins - one.wins);
  return (
    <section {...rest} aria-busy={status === "loading"}>
      <div className={css.head}>
        <AppText
          fontWeight="bold"
          leftIcon={Assets.icons.dashboard}
          leftIconColor="var(--primary)"
          className={css.title}
          role="heading"
          aria-level={3}
        >
          Battles Overview
        </AppText>
        <AppActivityIndicator visible={status === "loading"} size={18} />
      </div>
      {status === "failed" && (
        <AppText isClickable isTextLeftAligned leftIcon={Assets.icons.warning} iconSize={16} onPress={onRetry}>
          Not all battles could be loaded. Try again
        </AppText>
      )}
      <LabelValueRow label="Number of battles:" data={dashboardData.total_battles} />
      <LabelValueRow label="#Wins:" data={dashboardData.vq_wins} />
      <LabelValueRow label="#Draws:" data={dashboardData.vq_draws} />
      {ranking.length > 0 && (
        <ol className={css.ranking}>
          {ranking.map(({ id, label, wins }) => (
            <li key={id}>
              <AppText preventTranslation className={css.name}>
                {label}
              </AppText>
              <AppText preventTranslation>{wins}</AppText>
            </li>
          ))}
        </ol>
      )}
    </section>
  );
}
