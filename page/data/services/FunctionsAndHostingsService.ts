import type { AgentFunction, Hosting } from "../model/agents";
import { functionsByWorkspace, hostingsByWorkspace } from "../operations/GraphQLQueries";
import { AgentFunctionService } from "./AgentFunctionService";
import { listBy, wholeList } from "./recordOperations";

const functionsOf = listBy<AgentFunction, "functionsByWorkspace">(functionsByWorkspace, "workspaceID");
const hostingsOf = listBy<Hosting, "HostingsByWorkspace">(hostingsByWorkspace, "workspaceID");

const { createAgentFunction, updateAgentFunction, deleteAgentFunction } = AgentFunctionService;

/** A workspace's functions, and the list of its model providers, which are changed through `HostingService`. */
export const FunctionsAndHostingsService = {
  getAgentFunctionsByWorkspaceID: ({ workspaceID, nextToken }: { workspaceID: string; nextToken?: string }) =>
    functionsOf(workspaceID, nextToken),
  getFunctions: functionsOf,
  readAllFunctions: wholeList(functionsOf),
  getAgentHostingsByWorkspaceID: ({ workspaceID }: { workspaceID: string }) => hostingsOf(workspaceID),

  createAgentFunction,
  updateAgentFunction,
  deleteAgentFunction,
};
