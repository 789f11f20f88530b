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
  /** Undefined until the agents are loaded. */
  agents?: Agent[];
  agent?: Agent;
  setAgent: (id: string) => void;
  /** The topics of the documents that the agent knows. */
  agentTopics: DocumentTopic[];
}

/**
 * The agent that works on the screen: the platform's own agent of this type until the user chooses another. The agents
 * are read here, because the store only holds those that answer in chats.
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
  // Memoised, so that a text that can't be read is logged only once.
  const agentTopics = useMemo(() => readTopics(allowedTopics), [allowedTopics]);
  return { agents, agent, setAgent, agentTopics };
}

/** Reads the topics from a list or from its JSON text. */
function readTopics(allowedTopics: unknown): DocumentTopic[] {
  try {
    const topics = typeof allowedTopics === "string" ? JSON.parse(allowedTopics) : allowedTopics;
    return Array.isArray(topics) ? generateAdaptedTopics(topics) : [];
  } catch (error) {
    console.error("Error parsing allowedTopics:", error);
    return [];
  }
}

/**
 * The chosen topics that apply to the agent. Topics that were chosen for another agent stay chosen, but are hidden and
 * don't count.
 */
export const topicsInUse = ({ agentTopics }: Pick<AgentChoice, "agentTopics">, selectedTopics: DocumentTopic[]) =>
  selectedTopics.filter(({ id }) => agentTopics.some((topic) => topic.id === id));
