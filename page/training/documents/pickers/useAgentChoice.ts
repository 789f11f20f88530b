import { useUser } from "@page/auth/userContext";
import type { Agent } from "@page/data/model/agents";
import type { AgentType } from "@page/data/model/enumerations";
import { AgentService } from "@page/data/services/AgentService";
import type { DocumentTopic } from "@page/documents/DocumentEditor";
import { generateAdaptedTopics } from "@page/documents/topics/generateAdaptedTopics";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { usableAgents } from "@page/state/recordAccess";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useMemo, useState } from "react";

export interface AgentChoice {
  /** Missing until they are known. */
  agents?: Agent[];
  agent?: Agent;
  setAgent: (id: string) => void;
  /** Of the documents that the agent knows. */
  agentTopics: DocumentTopic[];
}

/**
 * The agent that works on the screen: the platform's own of this type, until the user chooses another. The store knows
 * only those that answer in chats.
 */
export function useAgentChoice(agentType: AgentType): AgentChoice {
  const { activeWorkspaceID: workspaceID = "" } = useAppStateManager().state;
  const { user } = useUser();
  const isAdmin = useAppHelpers().isUserAdmin();
  const [read, setRead] = useState<Agent[]>();
  const [chosenId, setAgent] = useState<string>();

  useEffect(() => {
    setRead(undefined);
    return readUntilKnown(
      () => AgentService.readAllAgents(workspaceID),
      setRead,
      (error) => console.error("Error reading the agents:", error),
    );
  }, [workspaceID]);

  const agents = useMemo(
    () => read && usableAgents(read, workspaceID, { userId: user.id, isAdmin }, agentType),
    [read, workspaceID, user.id, isAdmin, agentType],
  );
  const agent = agents?.find(({ id }) => id === chosenId) ?? agents?.find(({ isGlobal }) => isGlobal);
  const allowedTopics = agent?.allowedTopics;
  // One complaint for each text that cannot be read.
  const agentTopics = useMemo(() => readTopics(allowedTopics), [allowedTopics]);
  return { agents, agent, setAgent, agentTopics };
}

/** A list, or JSON text of one. */
function readTopics(allowedTopics: unknown): DocumentTopic[] {
  try {
    const topics = typeof allowedTopics === "string" ? JSON.parse(allowedTopics) : allowedTopics;
    return Array.isArray(topics) ? generateAdaptedTopics(topics) : [];
  } catch (error) {
    console.error("Error parsing allowedTopics:", error);
    return [];
  }
}

/** By which the agent's documents are narrowed. What was chosen for another agent does not count while it is hidden. */
export const topicsInUse = ({ agentTopics }: Pick<AgentChoice, "agentTopics">, selectedTopics: DocumentTopic[]) =>
  selectedTopics.filter(({ id }) => agentTopics.some((topic) => topic.id === id));
