import { QuantumConfig } from "../library/QuantumConfig";
import { computeBlockContext } from "./computeBlockContext";
import type { DocumentSource } from "./positions";
import { filledProperty, markValidity, type Snippet, type SnippetPlace, snippetsOf, textProperty } from "./snippets";

/** A question with the passage that answers it. */
export interface QaTrainingRecord extends SnippetPlace {
  context: string;
  blockIndexesUsedForContext: number[];
  is_impossible: boolean;
  question: string;
  answer: string;
  startIndex: number;
}

/** The questions of a document. Marks the snippets whose answer is longer than their context. */
export function extractRcTrainingData(document: DocumentSource) {
  const records = snippetsOf(document).flatMap((snippet) => recordOf(snippet, document) ?? []);
  return { trainingData: records.filter(({ question, answer }) => question.trim() && answer.trim()) };
}

function recordOf(snippet: Snippet, document: DocumentSource): QaTrainingRecord | undefined {
  const { node, place } = snippet;
  const gathered = computeBlockContext(place.blockIndex, document);
  const override = filledProperty(node, QuantumConfig.CONTEXT_PROPERTY);
  const context = override ?? gathered.context;
  const answer = textProperty(node, QuantumConfig.ANSWER_TRAINED_PROPERTY);

  const isSnippetAnswerValid = answer.length <= context.length;
  markValidity(document, snippet, isSnippetAnswerValid);
  if (!isSnippetAnswerValid) return undefined;
  return {
    ...place,
    context,
    blockIndexesUsedForContext: gathered.blockIndexesUsedForContext,
    is_impossible: node[QuantumConfig.ANSWER_IN_CONTEXT_PROPERTY] === false || !context.trim(),
    question: textProperty(node, QuantumConfig.QUESTION_TRAINED_PROPERTY),
    answer,
    startIndex: override === undefined ? gathered.startIndex : 0,
  };
}
