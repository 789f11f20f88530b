import type { ChatViewMessage } from "@kit/chat/ChatViewMessage";
import type { ThemeMode } from "@kit/foundation/theme/theme";
import { withoutStreamingMark, withStreamingMark } from "@kit/text/streamingMark";
import type { Agent } from "@page/data/model/agents";
import type { ChatMessage } from "@page/data/model/chats";
import { readJson } from "@page/data/records";

/** A message with what the screen needs to know of it. */
export interface ShownMessage extends ChatViewMessage {
  _id: string;
  agentID?: string | null;
  /**
   * When the platform received the message, as text. It is more exact than `createdAt`, which the author's machine
   * sets.
   */
  receivedAt?: string | null;
  /** An agent is still writing this message. */
  isBeingWritten?: boolean;
  /** No agent will change this message any more. */
  hasEnded?: boolean;
}

/** The text of an answer until its first words arrive. */
export const placeholderText = "**...**";

const finalStatuses: unknown[] = ["fulfilled", "cancelled", "failed"];

export const hasEnded = ({ status }: Pick<ChatMessage, "status">): boolean => finalStatuses.includes(status);

export const shownMessage = (record: ChatMessage): ShownMessage => ({
  _id: record.id,
  text: withoutStreamingMark(record.text ?? ""),
  createdAt: record.creationTime,
  receivedAt: record.createdAt,
  _lastChangedAt: record._lastChangedAt,
  user: {
    id: record.userID ?? null,
    name: record.role,
    isUser: record.role === "assistant" && !!record.userID && !record.isAI,
  },
  images: record.images,
  audios: record.audios,
  videos: record.videos,
  files: record.files,
  metadata: readJson(record.metadata),
  callbackMetadata: readJson(record.callbackMetadata),
  humanFeedback: record.humanFeedback,
  humanFeedbackType: record.humanFeedbackType,
  humanFeedbackSubType: record.humanFeedbackSubType,
  humanFeedbackComment: record.humanFeedbackComment,
  humanFeedbackForInstruction: record.humanFeedbackForInstruction,
  adminChecked: record.adminChecked,
  agentID: record.agentID,
  status: record.status,
  hasEnded: hasEnded(record),
});

/** The fields of an answer that this page ends by itself, with as much text as has arrived. */
export const endedAnswer = (text: string | null | undefined, status: string): Partial<ShownMessage> => ({
  text: text || placeholderText,
  loading: false,
  isBeingWritten: false,
  status,
  hasEnded: true,
});

/** Puts the agents' names on messages, whose agents may be loaded later than they are. */
export function withAgentNames(messages: ShownMessage[], agents: Agent[], primaryRole?: string | null): ShownMessage[] {
  const labels = new Map(agents.map(({ id, label }) => [id, label]));
  return messages.map((message) => {
    const agentName = labels.get(message.agentID ?? "");
    if (message.agentName === agentName) return message;
    return {
      ...message,
      agentName,
      user: { ...message.user, agentName: message.agentID === primaryRole ? null : agentName },
    };
  });
}

/** Adds messages and sorts all by time. Of two copies of a message the newer one is kept. */
export function withMessages(held: ShownMessage[], added: ShownMessage[]): ShownMessage[] {
  const newest = new Map<string, ShownMessage>();
  for (const message of [...held, ...added]) {
    const copy = newest.get(message._id);
    if (!copy || (message._lastChangedAt ?? 0) > (copy._lastChangedAt ?? Number.POSITIVE_INFINITY)) {
      newest.set(message._id, message);
    }
  }
  return [...newest.values()].sort(byTime);
}

const byTime = (a: ShownMessage, b: ShownMessage) =>
  (a.createdAt ?? 0) - (b.createdAt ?? 0) || (a.receivedAt ?? "").localeCompare(b.receivedAt ?? "");

/** Which answer is being written, if any. */
interface Streaming {
  isStreaming: boolean;
  streamingMessageID?: string | null;
}

/** Prepares messages for the message view: none has an empty text, and one that is being written ends with a mark. */
export function messagesForView(
  messages: ShownMessage[],
  { isStreaming, streamingMessageID }: Streaming,
  themeMode: ThemeMode,
): ShownMessage[] {
  return messages.map((message, position) => {
    // This answer was asked for in another window.
    const isAwaited = isStreaming && message._id === streamingMessageID && message.text === placeholderText;
    if (isAwaited) return { ...message, text: " ", loading: true };
    const isGrowing = isStreaming && message.isBeingWritten && position === messages.length - 1;
    if (message.text && !isGrowing) return message;
    return { ...message, text: isGrowing ? withStreamingMark(message.text ?? "", themeMode) : " " };
  });
}
