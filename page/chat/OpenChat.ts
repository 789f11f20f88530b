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
  /** "missing" also when the user may not read it. */
  record: "loading" | "read" | "missing";
  chatObject?: ChatRecord;

  areMessagesLoaded: boolean;
  /** From the oldest to the newest, with those that wait above the first shown one. */
  messages: ShownMessage[];
  earlierCount: number;

  /** A message is being handed over; a second one has to wait. */
  isSending: boolean;
  /** This window follows an answer that is being written. */
  isStreaming: boolean;
  /** The message into which it is written. */
  streamingMessageID?: string | null;
  /** The request for the answer has failed, or nothing has come for long. The answer may come all the same. */
  isAnswerInDoubt: boolean;
}

const startState: Omit<OpenChatState, "record"> = {
  areMessagesLoaded: false,
  messages: [],
  earlierCount: 0,
  isSending: false,
  isStreaming: false,
  isAnswerInDoubt: false,
};

/**
 * What the screen holds of one chat. Each opening makes one of its own: what is still under way for a chat that the user
 * has left is written where it belongs and shows nowhere else.
 */
export class OpenChat {
  /** False once the user has left it. */
  isOpen = true;
  /** Stops the answer of a model on the user's own machine. */
  localAnswer?: AbortController;
  /** The agent who answered last. */
  lastAgentId?: string;
  /** When something was heard of the answer under way: milliseconds of this machine's clock. */
  private lastNewsAt = 0;
  readonly state: ObservableValue<OpenChatState>;

  /** Without an id no chat is open. */
  constructor(
    readonly id: string | undefined,
    /** Of the signed-in person. It stays when the chat is left. */
    readonly draft: ChatDraft,
  ) {
    this.state = observableValue<OpenChatState>({ ...startState, record: id ? "loading" : "missing" });
  }

  /** `happenedAt` by the platform's clock, where the news is not of this moment. */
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
