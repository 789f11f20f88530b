import { makeGraphQLRequest } from "../GraphQLClient";
import type { Chat } from "../model/chats";
import type { Page } from "../model/notation";
import { createChat, deleteChat, updateChat } from "../operations/GraphQLMutations";
import { chatsByWorkspace, getChat } from "../operations/GraphQLQueries";
import { recordOperations } from "./recordOperations";

const chats = recordOperations<Chat, "Chat">({
  get: getChat,
  create: createChat,
  update: updateChat,
  delete: deleteChat,
});

const widgetAndJobChats = {
  or: [{ visibility: { eq: "widget" } }, { visibility: { eq: "job" } }],
  and: [{ or: [{ handedOffToHuman: { eq: true } }, { name: { ne: "New Chat" } }] }],
};

const ownChats = {
  and: [{ visibility: { ne: "widget" } }, { visibility: { ne: "job" } }],
  or: [{ handedOffToHuman: { eq: true } }, { name: { ne: null } }],
};

export const ChatService = {
  createChat: chats.create,
  getChat: chats.get,
  updateChat: chats.update,
  deleteChat: chats.delete,

  /** A page of the workspace's chats, the newest first. */
  getChats: (workspaceID: string, nextToken?: string | null, widgetOrJob = false) =>
    makeGraphQLRequest<{ chatsByWorkspace: Page<Chat> }>({
      query: chatsByWorkspace,
      variables: {
        workspaceID,
        nextToken,
        sortDirection: "DESC",
        limit: 500,
        filter: widgetOrJob ? widgetAndJobChats : ownChats,
      },
    }),
};
