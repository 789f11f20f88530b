import { type ObservableValue, observableValue } from "@kit/foundation/ObservableValue";
import type { ShownMessage } from "@page/controls/chat/ShownMessage";
import type { Chat } from "@page/data/model/chats";
import type { ChatPlannerMetadata } from "./chatPlan";
import { type Attachments, noAttachments } from "./sending/attachments";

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

  attachments: Attachments;
}

const startState: Omit<OpenChatState, "record"> = {
  areMessagesLoaded: false,
  messages: [],
  earlierCount: 0,
  isSending: false,
  isStreaming: false,
  isAnswerInDoubt: false,
  attachments: noAttachments,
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
  readonly state: ObservableValue<OpenChatState>;

  /** Without an id no chat is open. */
  constructor(readonly id?: string) {
    this.state = observableValue<OpenChatState>({ ...startState, record: id ? "loading" : "missing" });
  }

  update(changes: Partial<OpenChatState>): void {
    this.state({ ...this.state(), ...changes });
  }

  changeMessage(id: string | number, changes: Partial<ShownMessage>): void {
    const { messages } = this.state();
    this.update({ messages: messages.map((message) => (message._id === id ? { ...message, ...changes } : message)) });
  }
}
