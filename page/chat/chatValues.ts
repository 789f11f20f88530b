import { isFromAssistant } from "@kit/chat/ChatViewMessage";
import type { ThemeMode } from "@kit/foundation/theme/theme";
import { messagesForView } from "@page/controls/chat/ShownMessage";
import type { Agent } from "@page/data/model/agents";
import { ChatMode } from "@page/data/model/enumerations";
import { canInteractWithChat } from "./chatAccess";
import { isFeedbackOnPlanAllowed, planArtifactsOf, planOf } from "./chatPlan";
import type { OpenChatState } from "./OpenChat";

interface ChatAgents {
  /** Who answers. */
  agent?: Agent;
  /** Who plans the work. */
  planner?: Agent;
}

/** What the view shows of the open chat. */
export function chatValues(state: OpenChatState, { agent, planner }: ChatAgents, themeMode: ThemeMode) {
  const { chatObject, isStreaming, messages } = state;
  const lastAnswer = messages.findLast(isFromAssistant);
  return {
    chatObject,
    fixedDocumentId: chatObject?.documentId,
    messages: messagesForView(messages.slice(state.earlierCount), state, themeMode),
    canInteractWithChat: !chatObject || canInteractWithChat(chatObject),
    isAIStreaming: isStreaming && !chatObject?.forcePlannerStop,
    // Nothing can be cancelled before it is asked for. Later, whoever may wait in vain must be able to.
    isLastMessageEmpty: state.isSending || (!!lastAnswer && !lastAnswer.text && !state.isAnswerInDoubt),
    ...planOf(chatObject?.metadata),
    planArtifacts: planArtifactsOf(chatObject?.metadata),
    isFeedbackOnPlanAllowed: isFeedbackOnPlanAllowed(state, agent?.mode),
    forceAgentsName: planner?.mode === ChatMode.PLANNER,
  };
}
