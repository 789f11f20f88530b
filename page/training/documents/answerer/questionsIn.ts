import type { QuantumDocument } from "@kit/editor/documentValues";
import { generateStringFromElement } from "@kit/editor/getPlainText";

const shortestQuestion = 3;

/**
 * The questions that the user has written, each with the position of its block. Texts of less than three words don't
 * count.
 */
export const questionsIn = (blocks: QuantumDocument) =>
  blocks.flatMap((block, id) => {
    if (block.type === "title" || block.isAnswer) return [];
    const question = generateStringFromElement(block)
      .replace(/^Question:/, "")
      .trim();
    return question.split(" ").length < shortestQuestion ? [] : { id, question };
  });
