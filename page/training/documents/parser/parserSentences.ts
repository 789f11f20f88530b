import type { QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement } from "@kit/editor/getPlainText";
import { QuantumConfig } from "@kit/editor/library/QuantumConfig";

export interface ParserSentence {
  text: string;
  /** The place of the paragraph, or with a hyphen that of a list and of the item in it. */
  id: number | string;
}

/** What the parser is to read: paragraphs and the items of lists. */
export const parserSentences = (blocks: QuantumDocument): ParserSentence[] =>
  blocks.flatMap((block, index): ParserSentence[] => {
    if (QuantumConfig.LIST_TYPES.includes(block.type ?? "")) {
      return block.children.map((item, place) => ({ text: generateStringFromElement(item), id: `${index}-${place}` }));
    }
    const isParagraph = (block.type ?? "paragraph") === "paragraph";
    return isParagraph ? [{ text: generateStringFromElement(block), id: index }] : [];
  });
