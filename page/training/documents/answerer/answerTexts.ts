import type { StreamUpdate } from "../streams/followOutputStream";

/**
 * The text from one source document, or the conclusion from all of them. Without `activeDoc` it only holds the place of
 * an answer.
 */
export interface AnswerText {
  activeDoc?: string;
  text: string;
}

const conclusion = "conclusion";

/**
 * Adds an update to the answer. The answer has a text for each source, in the order in which they began. There may be
 * several conclusions.
 */
export function withUpdate(texts: AnswerText[], { activeDoc, content }: StreamUpdate): AnswerText[] {
  if (!activeDoc) return texts;
  const written = texts.filter((held) => held.activeDoc);
  const isSame = (held: AnswerText | undefined) => held?.activeDoc === activeDoc;
  const position = activeDoc === conclusion && !isSame(written.at(-1)) ? -1 : written.findLastIndex(isSame);
  const update = { activeDoc, text: content.trim() };
  return position < 0 ? [...written, update] : written.with(position, update);
}

/**
 * Joins the texts with blank lines. Without them, a text would continue a list or table at the end of the previous one.
 */
export const markdownOf = (texts: AnswerText[]) =>
  texts
    .map(({ text }) => text)
    .filter((text) => text.trim())
    .join("\n\n");
