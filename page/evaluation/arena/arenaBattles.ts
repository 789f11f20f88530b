import { inTurn } from "@page/data/inTurn";
import type { ArenaBattle } from "@page/data/model/evaluation";
import { ArenaBattleService } from "@page/data/services/ArenaBattleService";

/** Reading the battles waits in this queue until all changes are stored, so that a win is counted at once. */
const queue = "arena battles";

export const updateBattle = (id: string, changes: Partial<ArenaBattle>) =>
  inTurn(queue, () => ArenaBattleService.updateBattle(id, changes));

export const readBattles = (workspaceID: string, nextToken?: string | null) =>
  inTurn(queue, () => ArenaBattleService.getBattlesByWorkspace(workspaceID, nextToken));
