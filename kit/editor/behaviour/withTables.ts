import { Editor, Element, type Location, type Node, Range, Transforms } from "slate";
import type { CurrentOptions } from "./EditorOptions";

const isOfType = (type: string) => (node: Node) => Element.isElement(node) && node.type === type;

const startOf = (at: Location) => (Range.isRange(at) ? Range.start(at) : at);

/** The table around a place. */
export const tableAt = (editor: Editor, at: Location | null = editor.selection) =>
  at && Editor.above(editor, { at: startOf(at), match: isOfType("table") })?.[1];

/** A table keeps its cells: nothing joins, splits or removes single ones. */
export function withTables(editor: Editor, options: CurrentOptions) {
  const { delete: deleteContent, insertBreak, insertSoftBreak, isIsolated } = editor;
  const isCell = isOfType("table-cell");
  const isBlock = (node: Node) => Element.isElement(node) && Editor.isBlock(editor, node);
  const isInTable = () => options().allowRichHtml && tableAt(editor);

  editor.isIsolated = (element) => (isCell(element) && options().allowRichHtml === true) || isIsolated(element);
  editor.insertBreak = () => isInTable() || insertBreak();
  editor.insertSoftBreak = () => isInTable() || insertSoftBreak();

  editor.delete = (what = {}) => {
    const at = what.at ?? editor.selection;
    const cells =
      options().allowRichHtml && Range.isRange(at)
        ? Range.edges(at).map((point) => Editor.above(editor, { at: point, match: isCell }))
        : [];
    if (cells[0]?.[0] === cells[1]?.[0]) deleteContent(what);
    else empty(at as Range);
  };

  /** Takes away what is selected. A table that is not selected whole keeps its cells. */
  function empty(range: Range) {
    const blocksIn = (at: Range, mode: "highest" | "lowest") =>
      [...Editor.nodes(editor, { at, match: isBlock, mode })].map(([, path]) => {
        const whole = Editor.range(editor, path);
        const part = Range.intersection(range, whole) ?? whole;
        return { path, part, isWhole: Range.equals(part, whole) };
      });

    Editor.withoutNormalizing(editor, () => {
      for (const [index, { path, part, isWhole }] of [...blocksIn(range, "highest").entries()].reverse()) {
        if (isWhole && index > 0) Transforms.removeNodes(editor, { at: path });
        else {
          const parts = blocksIn(part, "lowest").map((block) => block.part);
          for (const at of parts.filter(Range.isExpanded).reverse()) deleteContent({ at });
        }
      }
      if (editor.selection) Transforms.collapse(editor, { edge: "start" });
    });
  }
}
