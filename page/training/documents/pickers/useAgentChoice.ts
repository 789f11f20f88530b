import { useUser } from "@page/auth/userContext";
import type { Agent } from "@page/data/model/agents";
import type { AgentType } from "@page/data/model/enumerations";
import { AgentService } from "@page/data/services/AgentService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { usableAgents } from "@page/state/recordAccess";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";

export interface AgentChoice {
  /** Missing until they are known. */
  agents?: Agent[];
  agent?: Agent;
  setAgent: (id: string) => void;
}

/**
 * The agent that works on the screen: the platform's own of this type, until the user chooses another. The store knows
 * only those that answer in chats.
 */
export function useAgentChoice(agentType: AgentType): AgentChoice {
  const { activeWorkspaceID: workspaceID = "" } = useAppStateManager().state;
  const { user } = useUser();
  const { isUserAdmin } = useAppHelpers();
  const [read, setRead] = useState<Agent[]>();
  const [chosenId, setAgent] = useState<string>();

  useEffect(
    () =>
      readUntilKnown(
        () => AgentService.getBaseAgentsByWorkspaceID(workspaceID),
        ({ data }) => setRead(data.agentsByWorkspace.items),
        (error) => console.error("Error reading the agents:", error),
      ),
    [workspaceID],
  );

  const agents = read && usableAgents(read, workspaceID, { userId: user.id, isAdmin: isUserAdmin() }, agentType);
  const agent = agents?.find(({ id }) => id === chosenId) ?? agents?.find(({ isGlobal }) => isGlobal);
  return { agents, agent, setAgent };
}
