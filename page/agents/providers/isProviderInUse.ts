import type { Hosting } from "@page/data/model/agents";
import { AgentService } from "@page/data/services/AgentService";

/** Agents hold the provider's name: without it they would silently go over to the platform's own models. */
export async function isProviderInUse({ name, workspaceID }: Hosting) {
  const agents = await AgentService.readAllAgents(workspaceID);
  return agents.some(({ llmProvider, functionCallingProvider, adverserialProvider }) =>
    [llmProvider, functionCallingProvider, adverserialProvider].includes(name),
  );
}
