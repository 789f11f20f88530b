import type { QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement } from "@kit/editor/getPlainText";
import { QuantumConfig } from "@kit/editor/library/QuantumConfig";

export interface ParserSentence {
  text: string;
  /**
   * The position of the paragraph. For an item of a list, the positions of the list and of the item, joined by a
   * hyphen.
   */
  id: number | string;
}

/** The texts for the parser: paragraphs and the items of lists. */
export const parserSentences = (blocks: QuantumDocument): ParserSentence[] =>
  blocks.flatMap((block, index): ParserSentence[] => {
    if (QuantumConfig.LIST_TYPES.includes(block.type ?? "")) {
      return block.children.map((item, place) => ({ text: generateStringFromElement(item), id: `${index}-${place}` }));
    }
    const isParagraph = (block.type ?? "paragraph") === "paragraph";
    return isParagraph ? [{ text: generateStringFromElement(block), id: index }] : [];
  });
