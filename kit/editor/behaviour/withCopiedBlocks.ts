import { Editor, Element, type Node, Range } from "slate";
import type { QuantumNode } from "../documentValues";
import { generateStringFromElement } from "../getPlainText";
import { isSound } from "../shared/checkOperation";

/** Only our own editors write it. As a page, blocks would lose what no page can hold. */
const ownFormat = "application/x-velquora-blocks";

/** What is copied comes back as it was. Other programs get a page, and text that keeps its lines. */
export function withCopiedBlocks(editor: Editor) {
  const { setFragmentData } = editor;

  function linesOf(node: QuantumNode): string[] {
    if (node.type === "table-row") return [(node.children ?? []).map(generateStringFromElement).join("\t")];
    return node.children && Editor.hasBlocks(editor, node)
      ? node.children.flatMap(linesOf)
      : [generateStringFromElement(node)];
  }
  editor.setFragmentData = (data, originEvent) => {
    const { selection } = editor;
    if (!selection || (Range.isCollapsed(selection) && !Editor.void(editor))) return;
    try {
      setFragmentData(data, originEvent);
    } catch (error) {
      // What is not on the screen has no page. The blocks are copied all the same.
      console.warn("The selection cannot be copied as a page:", error);
    }
    const blocks = editor.getFragment();
    data.setData(ownFormat, JSON.stringify(isPartOfBlock(editor, selection) ? textOf(editor, blocks) : blocks));
    // Names and buttons that stand beside the text on screen stay behind.
    data.setData("text/plain", blocks.flatMap(linesOf).join("\n"));
  };
}

/** Some words of a heading are no heading, and those of a cell no table. */
function isPartOfBlock(editor: Editor, selection: Range) {
  const isTextBlock = (node: Node) =>
    Element.isElement(node) && !editor.isVoid(node) && Editor.hasInlines(editor, node);
  const [, path] = Editor.above(editor, { at: selection, match: isTextBlock, mode: "highest" }) ?? [];
  const [start, end] = Range.edges(selection);
  return path !== undefined && !(Editor.isStart(editor, start, path) && Editor.isEnd(editor, end, path));
}

function textOf(editor: Editor, [outer]: QuantumNode[]): QuantumNode[] {
  return outer?.children && Editor.hasBlocks(editor, outer) ? textOf(editor, outer.children) : (outer?.children ?? []);
}

export const hasOwnBlocks = (data: DataTransfer) => data.types.includes(ownFormat);

/** What was copied out of one of our editors: blocks, or a part of a text. Any page may pretend to be one. */
export function ownBlocksIn(data: DataTransfer): QuantumNode[] | undefined {
  try {
    const nodes = JSON.parse(data.getData(ownFormat) || "null");
    return Array.isArray(nodes) && nodes.length > 0 && nodes.every(isSound) ? nodes : undefined;
  } catch {
    return undefined;
  }
}
