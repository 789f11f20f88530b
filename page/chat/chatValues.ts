import { isFromAssistant } from "@kit/chat/ChatViewMessage";
import type { ThemeMode } from "@kit/foundation/theme/theme";
import { messagesForView, type ShownMessage } from "@page/controls/chat/ShownMessage";
import type { Agent } from "@page/data/model/agents";
import { ChatMode } from "@page/data/model/enumerations";
import type { SendingAttempt } from "./ChatDraft";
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
export function chatValues(
  state: OpenChatState,
  attempts: SendingAttempt[],
  { agent, planner }: ChatAgents,
  themeMode: ThemeMode,
) {
  const { chatObject, isStreaming, messages } = state;
  const lastAnswer = messages.findLast(isFromAssistant);
  return {
    chatObject,
    fixedDocumentId: chatObject?.documentId,
    messages: messagesForView(withAttempts(messages.slice(state.earlierCount), attempts), state, themeMode),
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

/** What the platform has of a message that isn't through yet is no message. */
function withAttempts(messages: ShownMessage[], attempts: SendingAttempt[]): ShownMessage[] {
  const ids = attempts.flatMap(({ ids }) => [ids.question, ids.answer]);
  return [...messages.filter(({ _id }) => !ids.includes(_id)), ...attempts.flatMap(({ message }) => message ?? [])];
}
