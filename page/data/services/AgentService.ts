import { makeGraphQLRequest } from "../GraphQLClient";
import type { Agent } from "../model/agents";
import type { Page } from "../model/notation";
import { createAgent, deleteAgent, updateAgent } from "../operations/GraphQLMutations";
import { agentsByWorkspace, getAgent } from "../operations/GraphQLQueries";
import { noteDeleted } from "../records";
import { recordOperations, wholeList } from "./recordOperations";

const documents = { get: getAgent, create: createAgent, update: updateAgent, delete: deleteAgent };
const agents = recordOperations<Agent, "Agent">(documents, "Agent", false);

/**
 * Lists the agents that people have created, without those that agents create for a task. The platform filters each
 * page after reading it, so a page may hold fewer agents than the limit.
 */
function getBaseAgentsByWorkspaceID(workspaceID: string, nextToken?: string, limit = 500) {
  return makeGraphQLRequest<{ agentsByWorkspace: Page<Agent> }>({
    query: agentsByWorkspace,
    variables: { workspaceID, nextToken, limit, filter: { ephemeralAgent: { ne: true } } },
  });
}

export const AgentService = {
  createAgent: agents.create,
  updateAgent: agents.update,
  deleteAgent: agents.delete,

  getBaseAgentsByWorkspaceID,

  /**
   * Reads every agent that people have created, also those that the user may not use. To be called when it matters
   * which agents use something: the page's own lists may be outdated and lack agents that the user may not see.
   */
  readAllAgents: wholeList(getBaseAgentsByWorkspaceID),

  /** Asks the platform which of these agents are deleted. A list that lacks an agent doesn't prove it. */
  async noteDeletedAgents(ids: readonly string[]) {
    const answers = await Promise.all(ids.map(agents.get));
    answers.forEach(({ data: { getAgent: held } }, position) => {
      if (!held || held._deleted) noteDeleted(ids[position] as string);
    });
  },

  /**
   * Prepares the removal of a record from all agents that refer to it. `changesOf` returns what to store in an agent,
   * or nothing when the agent doesn't refer to the record. All agents are read at once; the returned function stores
   * the changes.
   */
  async planChanges(workspaceID: string, changesOf: (agent: Agent) => Partial<Agent> | false | undefined) {
    const concerned = (await AgentService.readAllAgents(workspaceID)).filter(changesOf);
    return async () => {
      for (const { id } of concerned) await AgentService.updateAgent(id, (held) => changesOf(held) || {});
    };
  },

  /** Removes the fields that a copy gets anew. It changes the given record, so pass a copy of one that is in use. */
  prepareAgentForDuplication(agent: Partial<Agent>) {
    delete agent.id;
    delete agent.createdAt;
    delete agent.updatedAt;
    delete agent._version;
    delete agent._deleted;
    delete agent._lastChangedAt;
    return agent as Omit<Agent, "id">;
  },
};
