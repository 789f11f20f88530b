import type { ChatMessage } from "@page/data/model/chats";
import { placeholderText, type ShownMessage, shownMessage } from "./ShownMessage";

/** What a newer version of its record makes of a message. The same message when there is nothing new to show. */
export function updatedMessage(held: ShownMessage, record: ChatMessage, isExpected: boolean): ShownMessage {
  const arrived = {
    ...held,
    ...shownMessage(record),
    user: held.user,
    createdAt: record.creationTime ?? held.createdAt,
  };
  // Whatever came before it or got lost: the last version is the whole message.
  if (arrived.hasEnded) return { ...arrived, loading: false, isBeingWritten: false };
  // Its author may have corrected it before it was answered.
  if (record.role !== "assistant") return arrived;

  // An answer that was stopped may still grow for a moment.
  if (!isExpected && held.hasEnded) return held;
  if (record.text !== placeholderText) return { ...arrived, loading: false, isBeingWritten: isExpected };
  return record.metadata ? { ...arrived, text: held.text, isBeingWritten: isExpected } : held;
}
