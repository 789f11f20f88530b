import { expect, it } from "vitest";
import { tallyBattles } from "./tallyBattles";

const agents = [
  { id: "a", label: "Desk" },
  { id: "b", label: "Returns" },
];

it.each([
  { battles: "none", winners: [], counts: [0, 0, 0], wins: [] },
  { battles: "a win and a draw", winners: ["a", null], counts: [2, 1, 1], wins: [1, 0] },
  { battles: "wins of an agent of another mode", winners: ["b", "other", "other"], counts: [1, 1, 0], wins: [0, 1] },
  { battles: "draws alone", winners: [null, undefined], counts: [2, 0, 2], wins: [0, 0] },
])("counts $battles", ({ winners, counts, wins }) => {
  const { total_battles, vq_wins, vq_draws, _leaderBoardAgents } = tallyBattles(
    winners.map((winnerID) => ({ winnerID })),
    agents,
  );
  expect([total_battles, vq_wins, vq_draws]).toEqual(counts);
  expect(_leaderBoardAgents.map((agent) => agent.wins)).toEqual(wins);
});
