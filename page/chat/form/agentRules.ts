import type { Agent } from "@page/data/model/agents";
import { AgentType, ChatMode } from "@page/data/model/enumerations";
import type { Workspace } from "@page/data/model/workspaces";
import { readJson } from "@page/data/records";
import type { StoredChat } from "@page/state/AppState";

/** What an agent lets the user choose for a chat. */
export interface AgentChoices {
  hasLanguage: boolean;
  /** The chat may be bound to a document: with one of these topics, or to any when there are none. */
  knowledgeTopics?: string[];
  isVisibilityLocked: boolean;
}

const noChoices: AgentChoices = { hasLanguage: true, isVisibilityLocked: false };

const otherPurposes: unknown[] = [AgentType.CONTENT_CREATOR, AgentType.BUSINESS_ANALYST];

/** Those that can be talked to, the default one first. */
export function chatAgents(agents: readonly Agent[], workspace?: Workspace) {
  const listed = agents.filter(({ agentType }) => !otherPurposes.includes(agentType));
  const wanted = workspace?.defaultChatAgent;
  const defaultAgent = wanted
    ? listed.find(({ id }) => id === wanted)
    : (listed.find(({ mode }) => mode === ChatMode.CHATTER) ?? listed[0]);
  const others = listed.filter((agent) => agent !== defaultAgent);
  return { defaultAgent, listed: defaultAgent ? [defaultAgent, ...others] : others };
}

/** Other modes answer without documents. */
const readingModes: ChatMode[] = [ChatMode.RETRIEVER, ChatMode.SPEED, ChatMode.ACCURACY];

/** An agent that only knows of topics leaves the choice of a document as it was `before`. */
export function choicesOf(agent: Agent, before = noChoices, modes = readingModes): AgentChoices {
  const topics = readJson<{ id: string }[]>(agent.allowedTopics);
  const keepsKnowledge = agent.hasTopicsContext && (!topics || topics.length > 0);
  const choosesKnowledge = agent.mode && modes.includes(agent.mode);
  return {
    hasLanguage: agent.isMultiLanguageEnabled !== false,
    knowledgeTopics: choosesKnowledge
      ? (topics ?? []).map(({ id }) => id)
      : keepsKnowledge
        ? before.knowledgeTopics
        : undefined,
    isVisibilityLocked: agent.restrictedAccess === true,
  };
}

/** Before the user has picked an agent. */
export function firstChoices(defaultAgent?: Agent, chat?: StoredChat, agentOfChat?: Agent): AgentChoices {
  const agent = chat ? agentOfChat : defaultAgent;
  return {
    ...(agent ? choicesOf(agent, noChoices, [ChatMode.RETRIEVER]) : noChoices),
    // Others may have read it already.
    isVisibilityLocked: chat?.visibility === "public",
  };
}
