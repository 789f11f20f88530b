import type { ChatMessage } from "@page/data/model/chats";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { createOnce } from "@page/data/services/createOnce";
import { givingRecord } from "@page/data/services/recordOperations";

/**
 * Stores a message under an id that this page has made, so that a second attempt replaces the first, which may have
 * ended as "cancelled" or "failed".
 */
export function storeMessage(message: ChatMessage): Promise<ChatMessage> {
  const { createChatMessage, updateChatMessage } = ChatMessageService;
  const service = { create: givingRecord(createChatMessage), update: givingRecord(updateChatMessage) };
  return createOnce(service, { ...message, status: null });
}
