import type { SignedInUser } from "@page/auth/userContext";
import { placeholderText, type ShownMessage, shownMessage } from "@page/controls/chat/ShownMessage";
import { storeMessage } from "@page/controls/chat/storeMessage";
import type { Agent } from "@page/data/model/agents";
import type { ChatMessage } from "@page/data/model/chats";
import type { Workspace } from "@page/data/model/workspaces";
import type { MessageIds } from "../ChatDraft";
import type { OpenChat } from "../OpenChat";
import { type Attachments, messageAttachments } from "./attachments";

/**
 * A message that is being sent. Everything that it needs is fixed when it starts, because the user may go elsewhere
 * meanwhile.
 */
export interface Sending {
  text: string;
  ids: MessageIds;
  attachments: Attachments;
  user: SignedInUser;
  agent?: Agent;
  workspace?: Workspace;
}

/**
 * The time of the next message in whole seconds. The last answer may be dated a second ahead, and the message must come
 * after it.
 */
const nextTime = (chat: OpenChat) =>
  Math.max(Math.floor(Date.now() / 1000), chat.state().messages.at(-1)?.createdAt ?? 0);

const placeOf = (chat: OpenChat, { workspace }: Sending) => ({
  chatID: chat.id ?? "",
  workspaceID: workspace?.id ?? "",
});

export const userMessage = (chat: OpenChat, sending: Sending) => ({
  id: sending.ids.question,
  ...placeOf(chat, sending),
  text: sending.text,
  // In a chat that was handed over to a person, what the user writes counts as the agent's answer.
  role: chat.state().chatObject?.handedOffToHuman ? "assistant" : sending.user.username,
  userID: sending.user.id,
  isAI: false,
  creationTime: nextTime(chat),
  ...messageAttachments(sending.attachments),
});

export const createUserMessage = (chat: OpenChat, sending: Sending) => storeMessage(userMessage(chat, sending));

/** Creates the message into which the agent writes its answer. */
export const createPlaceholder = (chat: OpenChat, sending: Sending, secondsLater: number) =>
  storeMessage({
    id: sending.ids.answer,
    ...placeOf(chat, sending),
    text: placeholderText,
    role: "assistant",
    isAI: true,
    creationTime: nextTime(chat) + secondsLater,
    agentID: sending.agent?.id,
  });

export function awaitedAnswer(placeholder: ChatMessage, question: ChatMessage): ShownMessage {
  const message = shownMessage(placeholder);
  return {
    ...message,
    text: "",
    loading: true,
    user: { ...message.user, parentMessageId: question.id },
    // One newer than the record, so that the event of its creation does not bring the placeholder's text back.
    _lastChangedAt: (placeholder._lastChangedAt ?? 0) + 1,
  };
}
