import { normalizeKeyList, parsedList, parsedValue } from "./ChatMessageMetadata";
import { type ChatViewMessage, isBeingWritten, isFromAssistant } from "./ChatViewMessage";

/** What is wrong with an answer that nobody writes any more. */
export type AnswerEnding = "failed" | "broken off" | "stopped" | "empty" | "missing";

export const endingTexts: Record<AnswerEnding, string> = {
  failed: "The agent could not answer. Please ask again.",
  "broken off": "Something went wrong here: the answer is not complete.",
  stopped: "The answer was stopped.",
  empty: "The agent gave no answer.",
  missing: "The answer has not come yet.",
};

/** The text that the platform gives an answer until it begins. */
const placeholder = "**...**";

export function hasWords({ text }: ChatViewMessage): boolean {
  const words = text?.trim();
  return Boolean(words) && words !== placeholder;
}

/** Absent for a whole answer, and while it is being written. */
export function endingOf(message: ChatViewMessage): AnswerEnding | undefined {
  if (!isFromAssistant(message) || isBeingWritten(message)) return undefined;
  const { status } = message;
  if (status === "cancelled") return "stopped";
  if (status === "failed") return hasWords(message) ? "broken off" : "failed";
  if (hasWords(message) || holdsMore(message)) return undefined;
  return status === "fulfilled" ? "empty" : "missing";
}

/** Whether an answer has something besides words: it may consist of files, or of the plan of what comes next. */
function holdsMore({ images, audios, videos, files, metadata }: ChatViewMessage): boolean {
  const { generated_images, generated_videos, generated_models, generated_audio } = metadata ?? {};
  const keys = [images, audios, videos, files, generated_images, generated_videos, generated_models, generated_audio];
  const lists = [metadata?.tasks_list, metadata?.internetSearch, metadata?.fnDetails];
  return (
    keys.some((list) => normalizeKeyList(parsedValue(list)).length > 0) ||
    lists.some((list) => parsedList(list).length > 0) ||
    Boolean(metadata?.exec_result || metadata?.quickApprove)
  );
}
