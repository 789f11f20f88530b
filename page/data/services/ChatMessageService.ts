import { makeGraphQLRequest } from "../GraphQLClient";
import type { ChatMessage } from "../model/chats";
import type { Page } from "../model/notation";
import { createChatMessage, updateChatMessage } from "../operations/GraphQLMutations";
import { getChatMessage, messagesByAgent, messagesByChat } from "../operations/GraphQLQueries";
import { type Changes, type CreateInput, changedFields, recordOperations } from "./recordOperations";

const messages = recordOperations<ChatMessage, "ChatMessage">({
  get: getChatMessage,
  create: createChatMessage,
  update: updateChatMessage,
});

/** Loaded on demand: only a page without a connection needs the records on this machine. */
const offline = async () => {
  const [{ DataModels }, localRecords] = await Promise.all([import("../model/DataModels"), import("../localRecords")]);
  return { ...localRecords, Message: DataModels.ChatMessage };
};

export const ChatMessageService = {
  createChatMessage: messages.create,
  updateChatMessage: messages.update,

  /** The newest messages of a chat, the newest first. */
  getChatMessages: (chatID: string) =>
    makeGraphQLRequest<{ messagesByChat: Page<ChatMessage> }>({
      query: messagesByChat,
      variables: { chatID, sortDirection: "DESC", limit: 200 },
    }),

  /** The newest messages whose feedback is meant to improve the agent's instructions. */
  getChatMessagesByAgent: (agentID: string) =>
    makeGraphQLRequest<{ messagesByAgent: Page<ChatMessage> }>({
      query: messagesByAgent,
      variables: {
        agentID,
        sortDirection: "DESC",
        limit: 10,
        filter: { humanFeedbackForInstruction: { eq: true }, humanFeedbackComment: { ne: null } },
      },
    }),

  async createChatMessageOffline(input: CreateInput<ChatMessage>) {
    const { Message, saveRecord } = await offline();
    return saveRecord(new Message(input));
  },

  async updateChatMessageOffline(id: string, changes: Changes<ChatMessage>) {
    const { Message, findRecord, saveRecord } = await offline();
    const message = await findRecord(Message, id);
    if (!message) throw new Error(`ChatMessage ${id} not found`);
    return saveRecord(Message.copyOf(message, (copy) => void Object.assign(copy, changedFields(changes))));
  },

  async getMessagesOffline(chatID: string) {
    const { Message, findRecords } = await offline();
    return findRecords(Message, { chatID });
  },
};
