import type { RecordOf } from "../../records/recordTypes";
import type { RequestWord } from "./requestWords";

/** A person's message to an agent in a chat. */
export interface ChatRequest {
  chat: RecordOf<"Chat">;
  message: string;
  asks: ReadonlySet<RequestWord>;
  /**
   * The id of the placeholder that the page has created for the answer. When it has created none, this is "feedback_"
   * followed by an id.
   */
  nextMessageId: string;
  agentID?: string;
}
