import type { Agent } from "@page/data/model/agents";
import type { ArenaBattle } from "@page/data/model/evaluation";

export interface LeaderboardAgent {
  id: string;
  label?: string | null;
  wins: number;
}

export interface ArenaLeaderboardData {
  total_battles: number;
  vq_wins: number;
  vq_draws: number;
  /** One entry for each agent of the mode, in the order of the store. */
  _leaderBoardAgents: LeaderboardAgent[];
}

/**
 * Counts the wins of these agents. Battles that others have won are ignored, and battles without a winner are draws.
 */
export function tallyBattles(
  battles: readonly Pick<ArenaBattle, "winnerID">[],
  agents: readonly Pick<Agent, "id" | "label">[],
): ArenaLeaderboardData {
  const wins = new Map(agents.map(({ id }) => [id, 0]));
  let [vq_wins, vq_draws] = [0, 0];
  for (const { winnerID } of battles) {
    const earlier = wins.get(winnerID ?? "");
    if (!winnerID) vq_draws += 1;
    else if (earlier !== undefined) {
      vq_wins += 1;
      wins.set(winnerID, earlier + 1);
    }
  }
  const rows = agents.map(({ id, label }) => ({ id, label, wins: wins.get(id) ?? 0 }));
  return {
    total_battles: vq_wins + vq_draws,
    vq_wins,
    vq_draws,
    _leaderBoardAgents: battles.length > 0 ? rows : [],
  };
}
