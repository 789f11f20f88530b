import type { PlatformContext } from "../../context";
import type { RecordOf } from "../../records/recordTypes";
import type { Input } from "../access";
import type { DocumentStore } from "../documents/createDocumentStore";
import { chunksOf, searchKnowledge } from "../documents/knowledge";
import { optionalCount, optionalText, requiredRecords, requiredText } from "../input";

type Workspace = RecordOf<"Workspace">;

/** The AI endpoints that reply with their result. */
export const createTextTools = (documents: DocumentStore, records: PlatformContext["records"]) => ({
  /** Finds the documents that are most similar to a text. */
  searcher: (input: Input, { id }: Workspace) =>
    searchKnowledge(documents.list(id), typeof input.text === "string" ? input.text : "")
      .slice(0, optionalCount(input, "topK") ?? 5)
      .map(({ chunk, similarity }) => ({
        chunk_id: chunk.chunk_id,
        doc_id: chunk.doc_id,
        title: chunk.title,
        cosinesim: similarity,
      })),

  /** Makes questions of the documents' headings. The text below each heading is the answer. */
  questioner(input: Input, { id }: Workspace) {
    const topics = Array.isArray(input.topics) ? input.topics : [];
    const passage = optionalText(input, "passage");
    const known = documents
      .list(id)
      .filter((document) => !topics.length || topics.some((topic) => document.topics?.includes(topic)));
    const chunks = passage ? searchKnowledge(known, passage).map(({ chunk }) => chunk) : known.flatMap(chunksOf);
    return {
      "q&a": chunks
        .filter(({ heading }) => heading.endsWith("?"))
        .slice(0, optionalCount(input, "limit") ?? 4)
        .map(({ heading, raw_text, doc_id }) => ({ question: heading, answer: raw_text, documentid: doc_id })),
    };
  },

  /** Guesses whether a person has written the text: people vary the length of their sentences more than models do. */
  detector: (input: Input, { id }: Workspace) => ({
    contents: requiredRecords(input, "contents").map((entry, index) => {
      const text = requiredText(entry, "text");
      const lengths = sentencesOf(text).map((sentence) => sentence.length);
      const mean = lengths.reduce((sum, length) => sum + length, 0) / lengths.length;
      const spread = Math.sqrt(lengths.reduce((sum, length) => sum + (length - mean) ** 2, 0) / lengths.length);
      const real_probability = Math.min(0.95, 0.05 + spread / mean);
      return {
        output: { real_probability, fake_probability: 1 - real_probability },
        dictionaries: [],
        id: index,
        shortText: text.slice(0, 80),
      };
    }),
    workspaceid: id,
  }),

  /** Finds names, times and sums with the workspace's own labels, and intents by the words in their labels. */
  parser(input: Input, { id }: Workspace) {
    const labels = records.list("EntityAI", { workspaceID: id });
    return requiredRecords(input, "sentences").map((entry) => {
      const text = typeof entry.text === "string" ? entry.text : "";
      const parts = entry.split === "true" ? sentencesOf(text) : [text];
      let start = 0;
      const sentences = parts.filter(Boolean).map((part) => {
        const offset = text.indexOf(part, start);
        start = offset + part.length;
        return { data: { entities: entitiesIn(part, offset, labels), intents: intentsIn(part, labels) } };
      });
      return { id: entry.id, sentences };
    });
  },

  /** Returns the conversation with a new last answer, which uses the documents and the feedback. */
  autotuner(input: Input, { id }: Workspace) {
    const messages = requiredRecords(input, "initial_output");
    const lastAnswer = messages.findLastIndex(({ role }) => role === "assistant");
    const question = messages.slice(0, lastAnswer).findLast(({ role }) => role !== "assistant");
    const [hit] = searchKnowledge(
      documents.list(id),
      `${question?.text} ${optionalText(input, "user_feedback") ?? ""}`,
    );
    return {
      improved_output: messages.map(({ role, text }, index) => ({
        role,
        content: (index === lastAnswer && hit?.chunk.raw_text) || text,
      })),
    };
  },
});

const sentencesOf = (text: string) => text.match(/[^.!?\n]+[.!?]*/g)?.map((sentence) => sentence.trim()) ?? [text];

const patterns: [label: RegExp, pattern: RegExp][] = [
  [/person|name|customer/i, /(?<=[\p{Ll},] )\p{Lu}\p{Ll}+(?: \p{Lu}\p{Ll}+)*/gu],
  [/date|time|day/i, /\b(?:\d{1,2}[:.]\d{2}|(?:Mon|Tues|Wednes|Thurs|Fri|Satur|Sun)day|today|tomorrow|yesterday)\b/gi],
  [/money|price|amount/i, /(?:[€$£] ?\d[\d.,]*|\d[\d.,]* ?(?:€|euros?|dollars?))/gi],
  [/number|order|id/i, /#?\b\d{4,}\b/g],
];

function entitiesIn(text: string, offset: number, labels: RecordOf<"EntityAI">[]) {
  return labels
    .filter(({ type }) => type === "ner")
    .map(({ label }) => {
      const pattern = patterns.find(([name]) => name.test(label))?.[1] ?? new RegExp(literally(label), "gi");
      const values = [...text.matchAll(pattern)].map(({ index, 0: value }) => ({
        idx: offset + index,
        end: offset + index + value.length,
      }));
      return { name: label, values };
    })
    .filter(({ values }) => values.length);
}

const intentsIn = (text: string, labels: RecordOf<"EntityAI">[]) =>
  labels
    .filter(
      ({ type, label }) =>
        type === "intent" &&
        label.split(/\W+/).some((word) => word && new RegExp(`\\b${literally(word)}`, "i").test(text)),
    )
    .map(({ label }) => ({ name: label, confidence: 0.9 }));

const literally = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");
