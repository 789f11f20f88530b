import { compareLabels } from "@kit/foundation/compareNames";
import type { Agent } from "@page/data/model/agents";
import type { Chat } from "@page/data/model/chats";
import { AgentType, ChatVisibility } from "@page/data/model/enumerations";
import { withoutDeleted } from "@page/data/records";
import { appSwitches } from "./appSettings";

export interface Reader {
  userId?: string;
  isAdmin: boolean;
  isAIEngineer: boolean;
}

/**
 * The agents of a workspace that somebody may use, sorted by label: those that answer in chats, or those of another
 * type.
 */
export function usableAgents(
  agents: Agent[],
  workspaceID: string,
  { userId, isAdmin }: Pick<Reader, "userId" | "isAdmin">,
  agentType: AgentType = AgentType.CHATBOT,
) {
  const isAllowed = (agent: Agent) =>
    isAdmin ||
    (agent.workspaceID === workspaceID &&
      (!agent.restrictedAccess || (!!userId && !!agent.restrictedAccessUsers?.includes(userId))));
  return withoutDeleted(agents)
    .filter((agent) => agent.agentType === agentType && isAllowed(agent))
    .sort((a, b) => compareLabels(a.label, b.label));
}

const widgetVisibilities: unknown[] = [ChatVisibility.WIDGET, ChatVisibility.JOB];

/** The chats that somebody may read: either those of the widget and of jobs, or the team's own. */
export function readableChats(chats: Chat[], widgetOrJob: boolean, { userId, isAIEngineer }: Reader) {
  const isReadable = ({ visibility, createdBy }: Chat) => {
    if (widgetOrJob) return widgetVisibilities.includes(visibility);
    const isOwn = !!userId && createdBy === userId;
    if (visibility === ChatVisibility.INCOGNITO) return isOwn;
    if (visibility === ChatVisibility.PRIVATE) return isOwn || isAIEngineer;
    return !visibility || visibility === ChatVisibility.PUBLIC;
  };
  return withoutDeleted(chats).filter((chat) => isReadable(chat) && (appSwitches.showProgrammaticChats || !!chat.name));
}
