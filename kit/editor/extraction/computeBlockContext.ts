import type { QuantumElement } from "../documentValues";
import { generateStringFromElement, getPlainText } from "../getPlainText";
import { QuantumConfig } from "../library/QuantumConfig";
import { blocksOf, type DocumentSource } from "./positions";

export interface BlockContext {
  context: string;
  /** In the order in which they were taken. */
  blockIndexesUsedForContext: number[];
  /** Where the text behind the block begins. */
  startIndex: number;
}

const farthestNeighbour = 999;

/** The paragraphs around a block, taken in turns from both sides until no more fits. */
export function computeBlockContext(index: number, document: DocumentSource, beforeOnly = false): BlockContext {
  const blocks = blocksOf(document);
  const used: number[] = [];
  let context = "";

  function take(neighbour: number): boolean {
    const block = blocks[neighbour];
    if (!block || !isParagraph(block)) return true;
    const text = generateStringFromElement(block);
    if (context.length + text.length >= QuantumConfig.MAX_CONTEXT_SIZE) return false;
    const sentence = endWithPunctuation(text);
    context = neighbour < index ? `${sentence} ${context}` : `${context} ${sentence}`;
    used.push(neighbour);
    return true;
  }
  const farthest = Math.min(farthestNeighbour, Math.max(index, beforeOnly ? 0 : blocks.length - index));
  for (let distance = 1; distance <= farthest; distance += 1) {
    if (!take(index - distance)) break;
    if (!beforeOnly && !take(index + distance)) break;
  }
  return { context, blockIndexesUsedForContext: used, startIndex: contextStartIndex(used, blocks, index) };
}

const isParagraph = ({ type }: QuantumElement) => !type || type === "paragraph";

const endWithPunctuation = (text: string) => (/[.?!;:)\]}]$/.test(text) ? text : `${text}.`);

function contextStartIndex(used: readonly number[], blocks: readonly QuantumElement[], index: number) {
  const [low, high] = [Math.min(...used), Math.max(...used)];
  // There is no text behind the block, or no context at all.
  if (high <= index) return 0;
  const lengthFrom = (first: number) => getPlainText(blocks.slice(first, high)).length;
  const contextLength = lengthFrom(low);
  const start = contextLength - lengthFrom(index);
  return start > 0 && start < contextLength ? start : 0;
}
