import { Editor, Element, type Point, Range } from "slate";
import type { CurrentOptions } from "./EditorOptions";

const isOfType = (type: string) => (node: object) => Element.isElement(node) && node.type === type;

/** Keys that would join, split or leave the cells of a table do nothing. */
export function withTables(editor: Editor, options: CurrentOptions) {
  const { deleteBackward, deleteForward, insertBreak } = editor;

  function isAtEdge(isEdge: (editor: Editor, point: Point, at: number[]) => boolean) {
    const { selection } = editor;
    if (!options().allowRichHtml || !selection || !Range.isCollapsed(selection)) return false;
    const cell = Editor.above(editor, { match: isOfType("table-cell") });
    return cell !== undefined && isEdge(editor, selection.anchor, cell[1]);
  }
  editor.deleteBackward = (unit) => {
    if (!isAtEdge(Editor.isStart)) deleteBackward(unit);
  };
  editor.deleteForward = (unit) => {
    if (!isAtEdge(Editor.isEnd)) deleteForward(unit);
  };
  editor.insertBreak = () => {
    if (!options().allowRichHtml || !isInTable(editor)) insertBreak();
  };
}

export const isInTable = (editor: Editor) =>
  editor.selection !== null && Editor.above(editor, { match: isOfType("table") }) !== undefined;
