import type { ChatViewMessage } from "@kit/chat/ChatViewMessage";
import type { ThemeMode } from "@kit/foundation/theme/theme";
import { withoutStreamingMark, withStreamingMark } from "@kit/text/streamingMark";
import type { Agent } from "@page/data/model/agents";
import type { ChatMessage } from "@page/data/model/chats";
import { readJson } from "@page/data/records";

/** A message as the screen holds it. */
export interface ShownMessage extends ChatViewMessage {
  _id: string;
  agentID?: string | null;
  /** When the platform got it, as text: more exact than `createdAt`, which an author chooses. */
  receivedAt?: string | null;
  /** An agent is at it. */
  isBeingWritten?: boolean;
  /** No agent will write into it any more. */
  hasEnded?: boolean;
}

/** The text of an answer that has not begun. */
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

/** What becomes of an answer that ends without the platform, with as much text as has come. */
export const endedAnswer = (text: string | null | undefined, status: string): Partial<ShownMessage> => ({
  text: text || placeholderText,
  loading: false,
  isBeingWritten: false,
  status,
  hasEnded: true,
});

/** Names the agents of messages. A workspace's agents may arrive after its messages. */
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

/** Adds messages in the order of their times. Of two copies of one the newer stays, where the first one stood. */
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

/** The answer under way, if there is one. */
interface Streaming {
  isStreaming: boolean;
  streamingMessageID?: string | null;
}

/** As the message view wants them: no text is empty, and an answer that is being written ends with a mark. */
export function messagesForView(
  messages: ShownMessage[],
  { isStreaming, streamingMessageID }: Streaming,
  themeMode: ThemeMode,
): ShownMessage[] {
  return messages.map((message, position) => {
    // One that another window waits for.
    const isAwaited = isStreaming && message._id === streamingMessageID && message.text === placeholderText;
    if (isAwaited) return { ...message, text: " ", loading: true };
    const isGrowing = isStreaming && message.isBeingWritten && position === messages.length - 1;
    if (message.text && !isGrowing) return message;
    return { ...message, text: isGrowing ? withStreamingMark(message.text ?? "", themeMode) : " " };
  });
}
