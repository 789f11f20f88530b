import { type ObservableValue, observableValue } from "@kit/foundation/ObservableValue";
import type { ShownMessage } from "@page/controls/chat/ShownMessage";
import type { Chat } from "@page/data/model/chats";
import type { ChatDraft } from "./ChatDraft";
import type { ChatPlannerMetadata } from "./chatPlan";

/** The chat's record with its JSON parsed. */
export interface ChatRecord extends Omit<Chat, "topics" | "metadata" | "messages"> {
  topics: unknown[];
  metadata?: ChatPlannerMetadata | null;
}

export interface OpenChatState {
  /** "missing" when there is no such chat or the user may not read it. */
  record: "loading" | "read" | "missing";
  chatObject?: ChatRecord;
  /** The record or the messages could not be read. The page goes on trying. */
  isUnreadable: boolean;

  areMessagesLoaded: boolean;
  /** All messages that were read, the oldest first. The first `earlierCount` of them are not shown yet. */
  messages: ShownMessage[];
  earlierCount: number;

  /** A message is being sent, so the next one has to wait. */
  isSending: boolean;
  /** This window follows an answer that is being written. */
  isStreaming: boolean;
  /** The message that holds the answer that is being written. */
  streamingMessageID?: string | null;
  /** The request for the answer has failed, or the answer is taking long. It may still arrive. */
  isAnswerInDoubt: boolean;
}

const startState: Omit<OpenChatState, "record"> = {
  isUnreadable: false,
  areMessagesLoaded: false,
  messages: [],
  earlierCount: 0,
  isSending: false,
  isStreaming: false,
  isAnswerInDoubt: false,
};

/**
 * What the screen knows of one chat. Each time a chat is opened, it gets a new object, so a request that ends after the
 * user has left the chat changes only the old one, which is no longer shown.
 */
export class OpenChat {
  /** False once the user has left the chat. */
  isOpen = true;
  /** Stops an answer that a model on the user's own machine is writing. Missing when there is none. */
  localAnswer?: AbortController;
  /** The id of the agent that has answered last. */
  lastAgentId?: string;
  /** When the answer under way has last shown a sign of life, in milliseconds of this machine's clock. */
  private lastNewsAt = 0;
  readonly state: ObservableValue<OpenChatState>;

  /** Without an id no chat is open. */
  constructor(
    readonly id: string | undefined,
    /** The draft of the signed-in person in this chat. It is kept when the chat is left. */
    readonly draft: ChatDraft,
  ) {
    this.state = observableValue<OpenChatState>({ ...startState, record: id ? "loading" : "missing" });
  }

  /** Notes a sign of life of the answer. `happenedAt` is by the platform's clock; without it the sign came just now. */
  noteNews(happenedAt = Number.POSITIVE_INFINITY): void {
    this.lastNewsAt = Math.max(this.lastNewsAt, Math.min(happenedAt, Date.now()));
  }

  hasBeenSilentFor(durationMs: number): boolean {
    return Date.now() - this.lastNewsAt > durationMs;
  }

  update(changes: Partial<OpenChatState>): void {
    this.state({ ...this.state(), ...changes });
  }

  changeMessage(id: string | number, changes: Partial<ShownMessage>): void {
    const { messages } = this.state();
    this.update({ messages: messages.map((message) => (message._id === id ? { ...message, ...changes } : message)) });
  }
}
