import type { ChatMessage } from "@page/data/model/chats";
import { placeholderText, type ShownMessage, shownMessage } from "./ShownMessage";

/**
 * The message after a newer version of its record has arrived. Returns the same message when nothing that is shown has
 * changed.
 */
export function updatedMessage(held: ShownMessage, record: ChatMessage, isExpected: boolean): ShownMessage {
  const arrived = {
    ...held,
    ...shownMessage(record),
    user: held.user,
    createdAt: record.creationTime ?? held.createdAt,
  };
  // The last version holds the whole message, even when earlier versions were lost.
  if (arrived.hasEnded) return { ...arrived, loading: false, isBeingWritten: false };
  // This is a question, which its author may have corrected.
  if (record.role !== "assistant") return arrived;

  // The user has stopped this answer, and the agent may add to it for a moment.
  if (!isExpected && held.hasEnded) return held;
  if (record.text !== placeholderText) return { ...arrived, loading: false, isBeingWritten: isExpected };
  return record.metadata ? { ...arrived, text: held.text, isBeingWritten: isExpected } : held;
}
