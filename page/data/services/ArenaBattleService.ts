import type { ArenaBattle } from "../model/evaluation";
import { createArenaBattle, updateArenaBattle } from "../operations/GraphQLMutations";
import { arenaBattlesByWorkspace, getArenaBattle } from "../operations/GraphQLQueries";
import { listBy, recordOperations } from "./recordOperations";

const battles = recordOperations<ArenaBattle, "ArenaBattle">({
  get: getArenaBattle,
  create: createArenaBattle,
  update: updateArenaBattle,
});

export const ArenaBattleService = {
  createBattle_: battles.create,
  getBattle_: battles.get,
  updateBattle: battles.update,
  getBattlesByWorkspace: listBy<ArenaBattle, "ArenaBattlesByWorkspace">(arenaBattlesByWorkspace, "workspaceID"),
};
