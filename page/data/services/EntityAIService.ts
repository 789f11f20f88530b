import type { EntityAI } from "../model/knowledge";
import { createEntityAI, deleteEntityAI, updateEntityAI } from "../operations/GraphQLMutations";
import { entitiesByWorkspace, getEntityAI } from "../operations/GraphQLQueries";
import { givingRecord, listBy, recordOperations } from "./recordOperations";

const entities = recordOperations<EntityAI, "EntityAI">(
  { get: getEntityAI, create: createEntityAI, update: updateEntityAI, delete: deleteEntityAI },
  "EntityAI",
);

export const EntityAIService = {
  createEntity: givingRecord(entities.create),
  updateEntity: givingRecord(entities.update),
  deleteEntity: givingRecord(entities.delete),
  getEntitiesByWorkspaceID: listBy<EntityAI, "entitiesByWorkspace">(entitiesByWorkspace, "workspaceID"),
};
