/*
 * Builds one large workspace whose ids and links are computed from indexes, so two runs give the
 * same ids. Both sides of a link, such as a chat and its messages, use the same arithmetic and
 * need no lookup. Records and documents come from separate functions because they go to different
 * stores, and both read the clock when called.
 */
import { handbook } from "../services/documents/handbook";
import type { TrainingDocument } from "../services/documents/TrainingDocument";
import { agentSeed } from "./agents";
import { recordId, seedId, userIds } from "./ids";
import { daysAgo, type Seed, secondsOf } from "./Seed";
import { workspace } from "./workspaces";

/**
 * Documents are spread over the folders by remainder, which puts ten in each. The test of the seed
 * repeats the numbers of agents, chats and documents, so change them together.
 */
const counts = { agents: 200, chats: 1000, folders: 500, documents: 5000 };
/**
 * Folder 25 is at the top level, for example, and 26 to 49 have it as their parent.
 */
const foldersPerGroup = 25;

/** Higher than the numbers in the ids of the other seeds. */
const firstNumber = 10_000;
const id = (model: Parameters<typeof recordId>[0], index: number) => recordId(model, firstNumber + index);

export const largeWorkspaceId = id("Workspace", 0);
/** The ids of a long and a short chat, whose speed can be compared. */
export const longChatId = id("Chat", 0);
export const shortChatId = id("Chat", 1);

const list = <Item>(length: number, make: (index: number) => Item) => Array.from({ length }, (_, index) => make(index));
/**
 * Starts again after the last chapter, so an index may exceed the length, but the handbook must
 * not be empty.
 */
const chapter = (index: number) => handbook[index % handbook.length] as (typeof handbook)[0];

/**
 * Even turns ask and odd turns answer: turn 0 names the title of chapter 1, and turn 1 gives that
 * chapter's text.
 */
function messages(chat: number): NonNullable<Seed["ChatMessage"]> {
  // A chat must stay within 1000 messages, or its message ids run into those of the next chat.
  const length = [200, 20][chat] ?? 4;
  return list(length, (turn) => ({
    id: id("ChatMessage", chat * 1000 + turn),
    chatID: id("Chat", chat),
    workspaceID: largeWorkspaceId,
    creationTime: secondsOf(daysAgo(chat / 4)) + turn,
    ...(turn % 2
      ? {
          text: chapter(turn).text,
          isAI: true,
          role: "assistant",
          status: "fulfilled",
          agentID: id("Agent", chat % counts.agents),
        }
      : {
          text: `Tell me about "${chapter(turn + 1).title}".`,
          isAI: false,
          role: "Olivia Hart",
          userID: userIds.olivia,
        }),
  }));
}

/** A workspace as it may be after years of use, for measurements. */
export const largeWorkspaceSeed = (): Seed => ({
  Workspace: [workspace(largeWorkspaceId, "Northwind Archive", userIds.olivia, [userIds.olivia])],
  UserWorkspaceType: [
    { id: id("UserWorkspaceType", 0), workspaceID: largeWorkspaceId, userID: userIds.olivia, userType: "Root" },
  ],
  Agent: list(counts.agents, (index) => ({
    ...(agentSeed.Agent?.[0] as NonNullable<Seed["Agent"]>[0]),
    id: id("Agent", index),
    label: `${chapter(index).title} ${index + 1}`,
    workspaceID: largeWorkspaceId,
  })),
  Chat: list(counts.chats, (index) => ({
    id: id("Chat", index),
    name: `${chapter(index).title}, case ${index + 1}`,
    workspaceID: largeWorkspaceId,
    creationTime: secondsOf(daysAgo(index / 4)),
    createdBy: userIds.olivia,
    primaryRole: id("Agent", index % counts.agents),
    visibility: "public",
  })),
  ChatMessage: list(counts.chats, messages).flat(),
  Folders: list(counts.folders, (index) => ({
    id: id("Folders", index),
    name: `Folder ${index + 1}`,
    // Each group of folders is in one folder at the top level.
    parent: index % foldersPerGroup ? id("Folders", index - (index % foldersPerGroup)) : "root",
    workspaceID: largeWorkspaceId,
  })),
});

/**
 * Document 503 goes to folder 3 and counts as changed 503 minutes ago.
 */
export const largeWorkspaceDocuments = (): TrainingDocument[] =>
  list(counts.documents, (index) => ({
    id: seedId(62, index),
    workspaceid: largeWorkspaceId,
    type: "readComprehensionContent",
    title: `${chapter(index).title} ${index + 1}`,
    folderid: id("Folders", index % counts.folders),
    document: [{ type: "title", children: [{ text: chapter(index).title }] }],
    rawtext: chapter(index).title,
    topics: [],
    status: "published",
    embedding_status: "ready",
    completion_percentage: 100,
    _lastChangedAt: Date.now() - index * 60_000,
  }));
