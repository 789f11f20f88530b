import { type Descendant, Editor, Element, Path, Range, Transforms } from "slate";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { isObject, liftFromLists } from "./objects";
import { tableAt } from "./withTables";

const emptyLine: QuantumElement = { type: "paragraph", children: [{ text: "" }] };

/**
 * Inserts blocks, or a part of a text, at the selection. In the middle of a text, the first and the last block join the
 * text around them. Of a list only the outer entry joins, and a table doesn't: the framework would tear both apart.
 */
export function insertBlocks(editor: Editor, nodes: QuantumNode[]) {
  if (!editor.selection) Transforms.select(editor, Editor.end(editor, []));
  if (editor.selection && Range.isExpanded(editor.selection)) editor.deleteFragment();
  Editor.withoutNormalizing(editor, () => {
    const closed = (!isPartOfText(editor, nodes) && tableAt(editor)) || Editor.void(editor, { mode: "highest" })?.[1];
    if (closed) Transforms.insertNodes(editor, emptyLine, { at: Path.next(closed), select: true });
    const block = Editor.above(editor, { match: (node) => Element.isElement(node) && Editor.isBlock(editor, node) });
    const { anchor } = editor.selection ?? {};
    const isAt = (isEdge: typeof Editor.isStart) => !block || !anchor || isEdge(editor, anchor, block[1]);
    const isAtStart = isAt(Editor.isStart);
    const isAtEnd = isAt(Editor.isEnd);
    // At the edge of a text no block has to join it.
    const opened = isAtStart ? nodes : openEdge(editor, nodes, "start");
    editor.insertFragment((isAtEnd ? opened : openEdge(editor, opened, "end")) as Descendant[]);
    liftFromLists(editor, isObject);
  });
}

export const isPartOfText = (editor: Editor, nodes: QuantumNode[]) => !Editor.hasBlocks(editor, { children: nodes });

/** Gives blocks a line at one edge that can join a text. */
function openEdge(editor: Editor, nodes: QuantumNode[], edge: "start" | "end"): QuantumNode[] {
  const isStart = edge === "start";
  const outer = nodes.at(isStart ? 0 : -1);
  if (!outer?.children || !Editor.hasBlocks(editor, outer)) return nodes;
  const entry = outer.children.at(isStart ? 0 : -1);
  const isList = entry?.type === "list-item";
  const line: QuantumElement = { ...emptyLine, ...(isList && { children: entry.children }) };
  const rest = isList ? outer.children.slice(isStart ? 1 : 0, isStart ? undefined : -1) : outer.children;
  const remaining = rest.length > 0 ? [{ ...outer, children: rest }] : [];
  return isStart ? [line, ...remaining, ...nodes.slice(1)] : [...nodes.slice(0, -1), ...remaining, line];
}
