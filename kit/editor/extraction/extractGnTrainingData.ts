import { QuantumConfig } from "../library/QuantumConfig";
import { computeBlockContext } from "./computeBlockContext";
import type { DocumentSource } from "./positions";
import { filledProperty, markValidity, type Snippet, type SnippetPlace, snippetsOf, textProperty } from "./snippets";

/** The longest prompt, and the longest completion, from which a model can learn. */
export const MAX_PROMPT_SIZE = 5000;

export interface PromptCompletionRecord extends SnippetPlace {
  prompt: string;
  blockIndexesUsedForContext: number[];
  systemPrompt?: string;
  completion: string;
  startIndex: number;
  imgUrl?: string;
}

/** The prompts of a document with their completions. Marks the snippets that are too long. */
export function extractGnTrainingData(document: DocumentSource) {
  const records = snippetsOf(document).flatMap((snippet) => recordOf(snippet, document) ?? []);
  return { trainingData: records.filter(({ completion }) => completion.trim()) };
}

function recordOf(snippet: Snippet, document: DocumentSource): PromptCompletionRecord | undefined {
  const { node, place } = snippet;
  const gathered = computeBlockContext(place.blockIndex, document, true);
  const prompt = filledProperty(node, QuantumConfig.PROMPT_PROPERTY) ?? gathered.context;
  const completion = textProperty(node, QuantumConfig.COMPLETION_TRAINED_PROPERTY);

  const isSnippetPromptValid = Math.max(prompt.length, completion.length) <= MAX_PROMPT_SIZE;
  markValidity(document, snippet, isSnippetPromptValid);
  if (!isSnippetPromptValid) return undefined;
  return {
    ...place,
    prompt,
    blockIndexesUsedForContext: gathered.blockIndexesUsedForContext,
    systemPrompt: node[QuantumConfig.SYS_PROMPT_PROPERTY] as string | undefined,
    completion,
    startIndex: gathered.startIndex,
    imgUrl: (node[QuantumConfig.IMAGE_URL_PROPERTY] as string | null | undefined) ?? undefined,
  };
}
