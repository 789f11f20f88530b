import type { TrainingDocument } from "./TrainingDocument";

/** A piece of a document, as the platform stores it for the search. */
export interface KnowledgeChunk {
  id: string;
  chunk_id: string;
  doc_id: string;
  title: string;
  /** The heading above the text. Empty when there is none. */
  heading: string;
  raw_text: string;
  ners: { type: string; value: string }[];
  type?: string;
  external_path?: string;
}

export interface Hit {
  chunk: KnowledgeChunk;
  /** From 0 to 1. */
  similarity: number;
}

/** Cuts a document at its headings, so that each chunk answers one question. */
export function chunksOf({ id, title = "", rawtext, type, external_path }: TrainingDocument): KnowledgeChunk[] {
  return `\n${rawtext ?? ""}`
    .split(/\n#{1,6} /)
    .map((section, index) => {
      const end = index === 0 ? 0 : section.indexOf("\n") + 1 || section.length;
      return { heading: section.slice(0, end).trim(), raw_text: section.slice(end).trim() };
    })
    .filter(({ raw_text }) => raw_text && raw_text !== title)
    .map((section, index) => {
      const chunkId = `${id}-${index + 1}`;
      const ners = namesIn(section.raw_text);
      return { id: chunkId, chunk_id: chunkId, doc_id: id, title, ...section, ners, type, external_path };
    });
}

const patterns: [type: string, pattern: RegExp][] = [
  ["Money", /\d+(?:\.\d+)? euros/g],
  ["Time", /\b\d{1,2}:\d{2}\b/g],
  ["Place", /\b(?:Gothenburg|Sweden|Norway|Denmark|Switzerland|United Kingdom|European Union)\b/g],
];

const namesIn = (text: string) =>
  patterns.flatMap(([type, pattern]) => [...new Set(text.match(pattern))].map((value) => ({ type, value })));

/** Finds the chunks that share the most significant words with the question, the best first. */
export function searchKnowledge(documents: TrainingDocument[], question: string): Hit[] {
  const entries = documents.flatMap(chunksOf).map((chunk) => ({
    chunk,
    topicWords: new Set(wordsOf(`${chunk.title} ${chunk.heading}`)),
    textWords: new Set(wordsOf(chunk.raw_text)),
  }));
  const weightOf = (word: string) => {
    const holders = entries.filter(({ topicWords, textWords }) => topicWords.has(word) || textWords.has(word));
    // A word that no document contains has little weight, because it may be a name or a number.
    return holders.length ? Math.log(1 + entries.length / holders.length) : 0.5;
  };
  const asked = [...new Set(wordsOf(question))].map((word) => ({ word, weight: weightOf(word) }));
  const whole = asked.reduce((sum, { weight }) => sum + weight, 0);

  return entries
    .map(({ chunk, topicWords, textWords }) => {
      const found = asked.reduce(
        // Words in the heading count more, because the heading tells what the text is about.
        (sum, { word, weight }) =>
          sum + weight * (Number(topicWords.has(word)) * 0.6 + Number(textWords.has(word)) * 0.4),
        0,
      );
      return { chunk, similarity: whole && found / whole };
    })
    .filter(({ similarity }) => similarity > 0)
    .sort((a, b) => b.similarity - a.similarity);
}

const commonWords = new Set(
  "a about all an and any are as at be by can could do does for from get give has have he how i if in into is it its let long make many may me much must my now of on or our please shall she should so some something take tell that the their them then there they this to us was we what when where which who will with would you your".split(
    " ",
  ),
);

/** The words of a text in lower case and without common endings, so that "refunds" finds "refund". */
const wordsOf = (text: string) =>
  (text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? [])
    .filter((word) => !commonWords.has(word))
    .map((word) => (word.length > 4 ? word.replace(/(?:ing|ed|es|s|e|y|ies)$/, "") : word));
