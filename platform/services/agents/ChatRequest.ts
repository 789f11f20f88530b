import type { RecordOf } from "../../records/recordTypes";
import type { RequestWord } from "./requestWords";

/** What somebody asks an agent in a chat. */
export interface ChatRequest {
  chat: RecordOf<"Chat">;
  message: string;
  asks: ReadonlySet<RequestWord>;
  /** The placeholder that the page has created for the answer, or "feedback_" and an id where it has created none. */
  nextMessageId: string;
  agentID?: string;
}
