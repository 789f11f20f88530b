import type { SignedInUser } from "@page/auth/userContext";
import type { Agent } from "@page/data/model/agents";
import type { ChatMessage } from "@page/data/model/chats";
import type { Workspace } from "@page/data/model/workspaces";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import type { MessageIds } from "../Draft";
import type { OpenChat } from "../OpenChat";
import { placeholderText, type ShownMessage, shownMessage } from "../ShownMessage";
import { messageAttachments } from "./attachments";

/** A message on its way. All that it depends on is fixed here: the user may be elsewhere before it is sent. */
export interface Sending {
  text: string;
  ids: MessageIds;
  user: SignedInUser;
  agent?: Agent;
  workspace?: Workspace;
}

/** In whole seconds, by which messages are sorted: an answer that is a second ahead must not come after this one. */
const nextTime = (chat: OpenChat) =>
  Math.max(Math.floor(Date.now() / 1000), chat.state().messages.at(-1)?.createdAt ?? 0);

async function create({ id, ...fields }: ChatMessage): Promise<ChatMessage> {
  try {
    return (await ChatMessageService.createChatMessage({ id, ...fields })).data.createChatMessage;
  } catch (error) {
    // It may be there already: only the reply was lost, or an earlier attempt came through in part.
    const update = ChatMessageService.updateChatMessage(id, { ...fields, status: null });
    return update.then(
      ({ data }) => data.updateChatMessage,
      () => {
        throw error;
      },
    );
  }
}

/** Like `Promise.all`, but fails only once nothing is under way: the next attempt must not meet the rest of this one. */
export async function allDone<Results extends unknown[]>(
  running: { [Place in keyof Results]: Promise<Results[Place]> },
) {
  await Promise.allSettled(running);
  return Promise.all(running) as Promise<Results>;
}

const placeOf = (chat: OpenChat, { workspace }: Sending) => ({
  chatID: chat.id ?? "",
  workspaceID: workspace?.id ?? "",
});

export const createUserMessage = (chat: OpenChat, sending: Sending, role = sending.user.username) =>
  create({
    id: sending.ids.question,
    ...placeOf(chat, sending),
    text: sending.text,
    role,
    userID: sending.user.id,
    isAI: false,
    creationTime: nextTime(chat),
    ...messageAttachments(chat.state().attachments),
  });

/** The record into which the answer is written. */
export const createPlaceholder = (chat: OpenChat, sending: Sending, secondsLater: number) =>
  create({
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
    // The event of its creation must not take its place.
    _lastChangedAt: (placeholder._lastChangedAt ?? 0) + 1,
  };
}
