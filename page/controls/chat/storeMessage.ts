import type { ChatMessage } from "@page/data/model/chats";
import { ChatMessageService } from "@page/data/services/ChatMessageService";

/** Stores a message under an id of the page's own, so that a second attempt takes the place of the first. */
export async function storeMessage({ id, ...fields }: ChatMessage): Promise<ChatMessage> {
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
