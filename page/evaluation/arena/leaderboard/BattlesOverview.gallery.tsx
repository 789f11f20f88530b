import { BattlesOverview } from "./BattlesOverview";

const dashboardData = {
  total_battles: 312,
  vq_wins: 231,
  vq_draws: 81,
  _leaderBoardAgents: [
    { id: "a", label: "Supplier desk", wins: 37 },
    { id: "b", label: "Contract reviewer for the northern region and all of its suppliers", wins: 194 },
    { id: "c", label: "Glossary keeper", wins: 0 },
  ],
};
const style = { width: 320 };

export const Complete = () => <BattlesOverview dashboardData={dashboardData} style={style} />;
export const Loading = () => <BattlesOverview dashboardData={dashboardData} status="loading" style={style} />;
export const Failed = () => <BattlesOverview dashboardData={dashboardData} status="failed" style={style} />;
