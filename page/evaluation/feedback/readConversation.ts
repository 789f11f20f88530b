import { withoutDeleted } from "@page/data/records";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { ChatService } from "@page/data/services/ChatService";

/** Reads the name of a chat and its messages, the oldest first. */
export async function readConversation(chatID?: string | null) {
  if (!chatID) return { name: "", messages: [] };
  const [chat, list] = await Promise.all([ChatService.getChat(chatID), ChatMessageService.getChatMessages(chatID)]);
  const messages = withoutDeleted(list.data.messagesByChat.items);
  return {
    name: chat.data.getChat?.name ?? "",
    messages: messages.sort((one, other) => (one.creationTime ?? 0) - (other.creationTime ?? 0)),
  };
}
