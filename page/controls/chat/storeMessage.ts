import type { ChatMessage } from "@page/data/model/chats";
import { ChatMessageService } from "@page/data/services/ChatMessageService";

/** Stores a message under an id that this page has made, so that a second attempt replaces the first. */
export async function storeMessage({ id, ...fields }: ChatMessage): Promise<ChatMessage> {
  try {
    return (await ChatMessageService.createChatMessage({ id, ...fields })).data.createChatMessage;
  } catch (error) {
    // The message may exist already: its reply was lost, or an earlier attempt has partly succeeded.
    const update = ChatMessageService.updateChatMessage(id, { ...fields, status: null });
    return update.then(
      ({ data }) => data.updateChatMessage,
      () => {
        throw error;
      },
    );
  }
}

/**
 * Like `Promise.all`, but waits until every promise has settled before it fails. Otherwise the next attempt would
 * overlap with this one.
 */
export async function allDone<Results extends unknown[]>(
  running: { [Place in keyof Results]: Promise<Results[Place]> },
) {
  await Promise.allSettled(running);
  return Promise.all(running) as Promise<Results>;
}
