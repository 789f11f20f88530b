/*
 * Finds the services an agent can send through, and whether its functions concern a customer or a
 * case. Each change of agent starts a load, and its result replaces the held links as a whole.
 * Until then, and after a failed load, the links held before stay in place.
 */
import type { Agent } from "@page/data/model/agents";
import { FunctionScope } from "@page/data/model/enumerations";
import { withoutDeleted } from "@page/data/records";
import { AgentFunctionService } from "@page/data/services/AgentFunctionService";
import { ChannelService } from "@page/data/services/ChannelService";
import { allPages } from "@page/data/services/recordOperations";
import { useEffect, useState } from "react";
import type { AgentLinks } from "./ChatFormValues";

const noLinks: AgentLinks = { services: [], takesCustomer: false, takesCase: false };

/**
 * Loads the channels, customers and cases that an agent can be linked to. Null means that no agent is chosen, which
 * leaves no channels.
 */
export function useAgentLinks(agent?: Agent | null): AgentLinks {
  const [links, setLinks] = useState(noLinks);

  useEffect(() => {
    // Only the services are emptied; the customer and case flags keep their last values. An
    // undefined agent changes nothing at all.
    if (agent === null) setLinks((held) => ({ ...held, services: [] }));
    if (!agent) return;
    // Belongs to this run of the effect. The cleanup clears it, so a slow answer for an earlier
    // agent can't overwrite the links of the current one.
    let isCurrent = true;
    readLinks(agent).then(
      (read) => isCurrent && setLinks(read),
      (error) => console.error("Error loading what the agent can be linked to:", error),
    );
    return () => {
      isCurrent = false;
    };
  }, [agent]);

  return links;
}

async function readLinks({ workspaceID, agentFunctions, communicationServices }: Agent): Promise<AgentLinks> {
  // The lists cover the workspace and are narrowed to the agent's own ids. An agent without such
  // ids gets none.
  const functions = withoutDeleted(
    await allPages((nextToken) => AgentFunctionService.getAgentFunctions(workspaceID, nextToken)),
  ).filter(({ id }) => agentFunctions?.includes(id));
  const services = withoutDeleted(await allPages((nextToken) => ChannelService.getChannels(workspaceID, nextToken)));
  return {
    services: services.filter(({ id }) => communicationServices?.includes(id)),
    takesCustomer: functions.some(({ scope }) => scope === FunctionScope.CUSTOMER),
    takesCase: functions.some(({ scope }) => scope === FunctionScope.CASE),
  };
}
