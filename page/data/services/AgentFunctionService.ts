import { makeGraphQLRequest } from "../GraphQLClient";
import type { AgentFunction } from "../model/agents";
import type { Page } from "../model/notation";
import { createAgentFunction, deleteAgentFunction, updateAgentFunction } from "../operations/GraphQLMutations";
import { functionsByWorkspace, getAgentFunction } from "../operations/GraphQLQueries";
import { recordOperations } from "./recordOperations";

const functions = recordOperations<AgentFunction, "AgentFunction">({
  get: getAgentFunction,
  create: createAgentFunction,
  update: updateAgentFunction,
  delete: deleteAgentFunction,
});

/** The functions of agents. `FunctionsAndHostingsService` lists them together with the model providers. */
export const AgentFunctionService = {
  createAgentFunction: functions.create,
  updateAgentFunction: functions.update,
  deleteAgentFunction: functions.delete,
  getAgentFunction: functions.get,
  getAgentFunctions: (workspaceID: string, nextToken?: string | null) =>
    makeGraphQLRequest<{ functionsByWorkspace: Page<AgentFunction> }>({
      query: functionsByWorkspace,
      variables: { workspaceID, nextToken, sortDirection: "DESC" },
    }),
};
