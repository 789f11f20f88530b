import { Transforms } from "slate";
import { computeBlockContext } from "./extraction/computeBlockContext";
import { documentToMarkdown } from "./extraction/documentToMarkdown";
import { extractCnTrainingData } from "./extraction/extractCnTrainingData";
import { extractEntitiesByType } from "./extraction/extractEntitiesByType";
import { extractGnTrainingData } from "./extraction/extractGnTrainingData";
import { extractRcTrainingData } from "./extraction/extractRcTrainingData";
import { extractTrainingData } from "./extraction/extractTrainingData";
import {
  enrichElementWithAbsoluteStartEnd,
  findNERPathInElement,
  generateExplicitPathFromLeafPathAndOffset,
} from "./extraction/positions";
import { generateStringFromElement, getPlainText } from "./getPlainText";
import {
  extractOnSelection,
  generateStyleFromElementData,
  generateToDoStyleFromElementData,
  isBlockActive,
  toggleBlock,
  toogleTextAlign,
} from "./library/blocks";
import { charactesCount, wordsCount } from "./library/counts";
import { insertTextAtSelection } from "./library/insertTextAtSelection";
import { isMarkActive, isMarkActiveOptimised, toggleMark } from "./library/marks";
import { QuantumConfig } from "./library/QuantumConfig";
import type { QuantumEditor } from "./QuantumEditor";

function appendTextOnNewParagraph(editor: QuantumEditor, text: string) {
  Transforms.insertNodes(editor, { type: "paragraph", children: [{ text }] }, { at: [editor.children.length] });
}

/** Edits for toolbars and screens. */
const Utilities = {
  isBlockActive,
  isMarkActive,
  isMarkActiveOptimised,
  toggleMark,
  toggleBlock,
  toogleTextAlign,
  generateStyleFromElementData,
  generateToDoStyleFromElementData,
  extractOnSelection,
  insertTextAtSelection,
  wordsCount,
  charactesCount,
};

/** What a document says: as text, and as the records from which models learn. */
const Helpers = {
  getPlainText,
  documentToMarkdown,
  generateStringFromElement,
  enrichElementWithAbsoluteStartEnd,
  extractEntitiesByType,
  extractTrainingData,
  extractRcTrainingData,
  extractGnTrainingData,
  extractCnTrainingData,
  findNERPathInElement,
  generateExplicitPathFromLeafPathAndOffset,
  appendTextOnNewParagraph,
  computeBlockContext,
};

/**
 * The page's way to documents. It brings the editing framework along, so only screens that edit documents load it. A
 * public name, kept on purpose.
 */
export const RichEditorLibrary = { Helpers, QuantumConfig, Utilities };
