import { makeGraphQLRequest } from "../GraphQLClient";
import type { AgentFunction, Hosting } from "../model/agents";
import { createAgentFunction, deleteAgentFunction, updateAgentFunction } from "../operations/GraphQLMutations";
import { functionsByWorkspace, getAgentFunction, hostingsByWorkspace } from "../operations/GraphQLQueries";
import { listBy, recordOperations, wholeList } from "./recordOperations";

const functions = recordOperations<AgentFunction, "AgentFunction">({
  get: getAgentFunction,
  create: createAgentFunction,
});

const functionsOf = listBy<AgentFunction, "functionsByWorkspace">(functionsByWorkspace, "workspaceID");
const hostingsOf = listBy<Hosting, "HostingsByWorkspace">(hostingsByWorkspace, "workspaceID");

/**
 * The functions editor's service: it writes over the version that the user has seen, and no newer one. Whoever writes
 * without a form takes `AgentFunctionService`; model providers are changed through `HostingService`.
 */
export const FunctionsAndHostingsService = {
  getAgentFunctionsByWorkspaceID: ({ workspaceID, nextToken }: { workspaceID: string; nextToken?: string }) =>
    functionsOf(workspaceID, nextToken),
  getFunctions: functionsOf,
  readAllFunctions: wholeList(functionsOf),
  getAgentHostingsByWorkspaceID: ({ workspaceID }: { workspaceID: string }) => hostingsOf(workspaceID),

  createAgentFunction: functions.create,

  updateAgentFunction: (fields: Partial<AgentFunction> & { id: string }, version: number | undefined) =>
    makeGraphQLRequest<{ updateAgentFunction: AgentFunction }>({
      query: updateAgentFunction,
      variables: { input: { ...fields, _version: version } },
    }),

  async deleteAgentFunction(id: string) {
    const { data } = await functions.get(id);
    if (!data.getAgentFunction) throw new Error(`AgentFunction ${id} not found`);
    return makeGraphQLRequest<{ deleteAgentFunction: AgentFunction }>({
      query: deleteAgentFunction,
      variables: { input: { id, _version: data.getAgentFunction._version } },
    });
  },
};
