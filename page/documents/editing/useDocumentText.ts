import type { QuantumDocument, QuantumElement } from "@kit/editor/documentValues";
import { generateStringFromElement, getPlainText } from "@kit/editor/getPlainText";
import { charactesCount, wordsCount } from "@kit/editor/library/counts";
import { useRef } from "react";

interface CountedDocument {
  blocks: QuantumDocument;
  counts: { words: number; characters: number }[];
  wordsCount: number;
  charactersCount: number;
}

const empty: CountedDocument = { blocks: [], counts: [], wordsCount: 0, charactersCount: 0 };

function countBlock(block: QuantumElement) {
  const text = getPlainText([block]);
  return { words: wordsCount(text) ?? 0, characters: charactesCount(text) };
}

/**
 * Counts the words and characters of a document. Blocks that are the same as in `last` are not counted again, so a key
 * press costs only one block.
 */
export function countDocument(blocks: QuantumDocument, last = empty): CountedDocument {
  const shorter = Math.min(blocks.length, last.blocks.length);
  let start = 0;
  while (start < shorter && blocks[start] === last.blocks[start]) start++;
  let end = 0;
  while (end < shorter - start && blocks.at(-1 - end) === last.blocks.at(-1 - end)) end++;
  const counts = last.counts.slice(0, start);
  for (const block of blocks.slice(start, blocks.length - end)) counts.push(countBlock(block));
  counts.push(...last.counts.slice(last.counts.length - end));

  let wordSum = 0;
  let characterSum = 0;
  let filledBlocks = 0;
  for (const { words, characters } of counts) {
    wordSum += words;
    characterSum += characters;
    if (characters) filledBlocks++;
  }
  // One blank stands between two blocks.
  const charactersCount = characterSum + Math.max(0, filledBlocks - 1);
  return { blocks, counts, wordsCount: wordSum, charactersCount };
}

const firstTextOf = (block: QuantumElement | undefined) =>
  block?.children[0] ? generateStringFromElement(block.children[0]) : undefined;

/** The counts that screens show, and whether the text differs from the start value. */
export function useDocumentText(value: QuantumDocument, startValue: QuantumDocument) {
  const last = useRef<CountedDocument>(undefined);
  if (last.current?.blocks !== value) last.current = countDocument(value, last.current);
  const { wordsCount, charactersCount } = last.current;
  const isUntouched =
    value.length === 2 && value.every((block, index) => firstTextOf(block) === firstTextOf(startValue[index]));
  return { wordsCount, charactersCount, isDirty: !isUntouched };
}
