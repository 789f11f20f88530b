import type { ChatMessage } from "@page/data/model/chats";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { ChatService } from "@page/data/services/ChatService";
import { expect } from "vitest";

/** The messages that the platform has stored for a chat, the oldest first. */
export async function storedMessages(chatId: string): Promise<ChatMessage[]> {
  const { items } = (await ChatMessageService.getChatMessages(chatId)).data.messagesByChat;
  const timeOf = ({ creationTime, createdAt }: ChatMessage) => `${creationTime} ${createdAt}`;
  return items.sort((a, b) => timeOf(a).localeCompare(timeOf(b)));
}

export const storedChat = async (chatId: string) => (await ChatService.getChat(chatId)).data.getChat;

export const question = "How long can a tent come back?";
const lastWords = "You find this in Returns and refunds.";
/** Matches a chat with the question and the complete answer, once each. */
export const exchange = (text = question) => [expect.stringContaining(text), expect.stringContaining(lastWords)];
