import type { Agent } from "@page/data/model/agents";
import { AgentType, ChatMode } from "@page/data/model/enumerations";
import type { Workspace } from "@page/data/model/workspaces";
import { readJson } from "@page/data/records";
import type { StoredChat } from "@page/state/AppState";

/** What the user can choose for a chat with a certain agent. */
export interface AgentChoices {
  hasLanguage: boolean;
  /**
   * The topics of the documents to which the chat can be limited; an empty list allows all topics. Missing when the
   * chat can't be limited to a document.
   */
  knowledgeTopics?: string[];
  isVisibilityLocked: boolean;
}

const noChoices: AgentChoices = { hasLanguage: true, isVisibilityLocked: false };

const otherPurposes: unknown[] = [AgentType.CONTENT_CREATOR, AgentType.BUSINESS_ANALYST];

/** The agents that can be chosen for a chat, the default one first. */
export function chatAgents(agents: readonly Agent[], workspace?: Workspace) {
  const listed = agents.filter(({ agentType }) => !otherPurposes.includes(agentType));
  const wanted = workspace?.defaultChatAgent;
  const defaultAgent = wanted
    ? listed.find(({ id }) => id === wanted)
    : (listed.find(({ mode }) => mode === ChatMode.CHATTER) ?? listed[0]);
  const others = listed.filter((agent) => agent !== defaultAgent);
  return { defaultAgent, listed: defaultAgent ? [defaultAgent, ...others] : others };
}

/** The modes in which an agent answers from documents. */
const readingModes: ChatMode[] = [ChatMode.RETRIEVER, ChatMode.SPEED, ChatMode.ACCURACY];

/**
 * The choices after the user has picked another agent. With some agents the choice of a document stays as it was
 * `before`.
 */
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

/** The choices when the form is opened. */
export function firstChoices(defaultAgent?: Agent, chat?: StoredChat, agentOfChat?: Agent): AgentChoices {
  const agent = chat ? agentOfChat : defaultAgent;
  return {
    ...(agent ? choicesOf(agent, noChoices, [ChatMode.RETRIEVER]) : noChoices),
    // A public chat can't become private again, because others may have read it.
    isVisibilityLocked: chat?.visibility === "public",
  };
}
