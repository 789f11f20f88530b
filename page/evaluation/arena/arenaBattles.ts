import { inTurn } from "@page/data/inTurn";
import type { ArenaBattle } from "@page/data/model/evaluation";
import { ArenaBattleService } from "@page/data/services/ArenaBattleService";

/** Battles are read once all that was written about them is through: a win shows as soon as it was marked. */
const queue = "arena battles";

export const updateBattle = (id: string, changes: Partial<ArenaBattle>) =>
  inTurn(queue, () => ArenaBattleService.updateBattle(id, changes));

export const readBattles = (workspaceID: string, nextToken?: string | null) =>
  inTurn(queue, () => ArenaBattleService.getBattlesByWorkspace(workspaceID, nextToken));
