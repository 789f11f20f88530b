import { handbook } from "../documents/handbook";
import { chunksOf, type Hit, searchKnowledge } from "../documents/knowledge";
import type { TrainingDocument } from "../documents/TrainingDocument";
import { readRequest, requestWords } from "./requestWords";
import { mediaOf, toolsUsed, webResults } from "./sampleMetadata";
import { samples, thinking } from "./samples";

export interface Answer {
  text: string;
  /** What the message's `metadata` reports about the answer. */
  metadata: Record<string, unknown>;
  /** Suggestions for the user's next question. */
  nextQuestions: string[];
}

interface Question {
  message: string;
  /** The user's message before this one, to which a text like "Draft a reply" refers. */
  earlierMessage?: string;
  /** The names of the files that came with the message. */
  attachments?: string[];
  workspaceId: string;
  documents: TrainingDocument[];
  /** The origin of the pages to which answers link. */
  linkedOrigin: string;
}

const longTextLength = 100_000;
/** Hits below this value only share common words with the question. */
const leastSimilarity = 0.2;

export function composeAnswer(asked: Question): Answer {
  const { asks, question } = readRequest(asked.message);
  if (asks.has("empty answer")) return { text: "", metadata: {}, nextQuestions: [] };

  const partsOfWords = samples(asked.linkedOrigin);
  const parts = [...asks].flatMap((word) => partsOfWords[word] ?? []);
  const reply = replyTo(question, asked);
  // A message that only asks for a table, for example, needs no answer from the documents.
  const isAnswered = reply.sources || !asks.size;
  const text = [
    asked.attachments?.length && `Thank you, I have received ${asked.attachments.join(" and ")}.`,
    isAnswered ? reply.text : "Here you are.",
    ...parts,
  ];
  const answerText = text.filter(Boolean).join("\n\n");

  return {
    text: `${asks.has("thinking") ? thinking : ""}${asks.has("at length") ? longText(answerText) : answerText}`,
    metadata: {
      targetLanguage: "en",
      routedModel: "standard",
      executionPlan: reply.sources ? ["documentation"] : [],
      sources: reply.sources?.map(({ chunk, similarity }) => ({ id: chunk.id, scoring: similarity, type: chunk.type })),
      ...(asks.has("thinking") && { thinkingTime: 2.4 }),
      ...(asks.has("web results") && { internetSearch: webResults(asked.linkedOrigin) }),
      ...(asks.has("use tools") && { fnDetails: toolsUsed }),
      ...(asks.has("media") && mediaOf(asked.workspaceId)),
    },
    nextQuestions: reply.nextQuestions ?? [],
  };
}

interface Reply {
  text: string;
  sources?: Hit[];
  nextQuestions?: string[];
}

function replyTo(question: string, { earlierMessage = "", documents }: Question): Reply {
  if (/^\W*help\W*$/i.test(question)) return { text: listOfRequestWords };
  if (/^\W*(?:hi|hello|hey|good (?:morning|afternoon|evening))\b/i.test(question) && question.length < 30) {
    return { text: `Hello! ${whatIKnow(documents)}`, nextQuestions: firstHeadings(documents) };
  }
  if (/\bthank(?:s| you)\b/i.test(question) && question.length < 40) {
    return { text: "You are welcome. I am here when the next question comes in." };
  }
  if (/\b(?:draft|write)\b.*\b(?:reply|answer|letter|e?-?mail)\b/i.test(question)) {
    const [hit] = findAnswer(documents, earlierMessage) ?? findAnswer(documents, question) ?? [];
    if (hit) return { text: letter(hit), sources: [hit] };
  }
  const hits = findAnswer(documents, question);
  const [best] = hits ?? [];
  if (!best) return { text: `I find nothing about that in our documents. ${whatIKnow(documents)}` };
  return {
    text: `${best.chunk.raw_text}\n\nYou find this in **${best.chunk.title}**.`,
    sources: hits,
    nextQuestions: ["Draft a reply to the customer", ...otherHeadings(documents, best)],
  };
}

function findAnswer(documents: TrainingDocument[], question: string) {
  const hits = searchKnowledge(documents, question).filter(({ similarity }) => similarity >= leastSimilarity);
  return hits.length ? hits.slice(0, 3) : undefined;
}

function whatIKnow(documents: TrainingDocument[]) {
  const titles = [...new Set(documents.flatMap(({ rawtext, title }) => (rawtext && title) || []))].slice(0, 6);
  return titles.length
    ? `I have read these documents and answer from them:\n\n${titles.map((title) => `- ${title}`).join("\n")}`
    : "This workspace has no documents yet. Add some to the knowledge hub, and I answer from them.";
}

const firstHeadings = (documents: TrainingDocument[]) =>
  documents.flatMap((document) => chunksOf(document)[0]?.heading || []).slice(0, 3);

const otherHeadings = (documents: TrainingDocument[], { chunk }: Hit) =>
  documents
    .filter(({ id }) => id === chunk.doc_id)
    .flatMap(chunksOf)
    .filter(({ heading, id }) => heading && id !== chunk.id)
    .slice(0, 2)
    .map(({ heading }) => heading);

const letter = ({ chunk }: Hit) => `Here is a draft:

> Hello,
>
> thank you for writing to us. This is how we handle it:
>
> ${chunk.raw_text.replaceAll("\n", "\n> ")}
>
> If anything is left open, just answer this mail.
>
> Kind regards
> Northwind Support

Put in the name of the customer before you send it.`;

const listOfRequestWords = `Ask me anything about our work. To see how an answer can look, put one or more of these words into your message:

| Word | What I do |
|---|---|
${Object.entries(requestWords)
  .map(([word, meaning]) => `| ${word} | ${meaning} |`)
  .join("\n")}`;

/** The answer followed by the whole handbook again and again, as chapters of a book. */
function longText(answer: string) {
  let text = `${answer}\n\n`;
  for (let chapter = 1; text.length < longTextLength; chapter++) {
    const { title, text: pages = "" } = handbook[(chapter - 1) % handbook.length] ?? {};
    text += `# ${chapter}. ${title}\n${pages}\n\n`;
  }
  return text.slice(0, longTextLength);
}
