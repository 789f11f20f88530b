import type { Hosting } from "@page/data/model/agents";
import { AgentService } from "@page/data/services/AgentService";

/**
 * Whether agents use the provider. They refer to it by its name, and without it they would silently use the platform's
 * own models.
 */
export async function isProviderInUse({ name, workspaceID }: Hosting) {
  const agents = await AgentService.readAllAgents(workspaceID);
  return agents.some(({ llmProvider, functionCallingProvider, adverserialProvider }) =>
    [llmProvider, functionCallingProvider, adverserialProvider].includes(name),
  );
}
