import { hasStreamingMark } from "@kit/text/streamingMark";
import type { ChatMessageMetadata } from "./ChatMessageMetadata";

/** Who a message is from. */
export interface ChatViewUser {
  /** The author's user id; null for the agent's side, "planner" for a planner's own messages. */
  id?: string | null;
  /** Decides the side of the list on which the message stands. */
  _id?: string | number;
  /** The message's role: "assistant" for the agent's side, else the author's user name. */
  name?: string | null;
  /** An agent other than the chat's own. */
  agentName?: string | null;
  /** On the placeholder of an answer: the message that it answers. */
  parentMessageId?: string;
  /** A person writes on the agent's side. */
  isUser?: boolean;
  /** On a web site: "user" for the visitor. */
  role?: string;
}

/** One message as a screen holds it. */
export interface ChatViewMessage {
  _id: string | number;
  /** Ends with a streaming mark while the answer is being written. */
  text?: string | null;
  /** Seconds since the epoch. */
  createdAt?: number | null;
  _lastChangedAt?: number | null;
  user?: ChatViewUser;
  /** Nothing of the answer has arrived yet. */
  loading?: boolean;
  /** How the platform ended an answer: "fulfilled", "cancelled" or "failed". */
  status?: string | null;
  /** Storage keys, as in the next three. */
  images?: (string | null)[] | null;
  audios?: (string | null)[] | null;
  videos?: (string | null)[] | null;
  files?: (string | null)[] | null;
  metadata?: ChatMessageMetadata | null;
  callbackMetadata?: ChatMessageMetadata | null;
  humanFeedback?: "positive" | "negative" | "neutral" | (string & {}) | null;
  humanFeedbackType?: string | null;
  humanFeedbackSubType?: string | null;
  humanFeedbackComment?: string | null;
  humanFeedbackForInstruction?: boolean | null;
  /** An administrator has reviewed the feedback. */
  adminChecked?: boolean | null;
  /** The agent that wrote the message. */
  agentName?: string | null;
}

export const isFromAssistant = ({ user }: ChatViewMessage) => user?.name === "assistant";

export const isBeingWritten = ({ loading, text }: ChatViewMessage) => loading || hasStreamingMark(text ?? "");

export const isAgentAnswer = (message: ChatViewMessage) => isFromAssistant(message) || Boolean(message.agentName);
