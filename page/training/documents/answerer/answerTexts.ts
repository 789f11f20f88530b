import type { StreamUpdate } from "../streams/followOutputStream";

/** What one source document says, or the conclusion from all. Without either it only keeps the place of an answer. */
export interface AnswerText {
  activeDoc?: string;
  text: string;
}

const conclusion = "conclusion";

/** The answer so far: a text for each source in the order of their first words. A conclusion can come more than once. */
export function withUpdate(texts: AnswerText[], { activeDoc, content }: StreamUpdate): AnswerText[] {
  if (!activeDoc) return texts;
  const written = texts.filter((held) => held.activeDoc);
  const isSame = (held: AnswerText | undefined) => held?.activeDoc === activeDoc;
  const position = activeDoc === conclusion && !isSame(written.at(-1)) ? -1 : written.findLastIndex(isSame);
  const update = { activeDoc, text: content.trim() };
  return position < 0 ? [...written, update] : written.with(position, update);
}

/** A blank line between two texts, or the second one would go on with a list or a table of the first. */
export const markdownOf = (texts: AnswerText[]) =>
  texts
    .map(({ text }) => text)
    .filter((text) => text.trim())
    .join("\n\n");
