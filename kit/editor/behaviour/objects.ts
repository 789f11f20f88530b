import { Editor, Element, type Path, Transforms } from "slate";
import type { QuantumNode } from "../documentValues";
import { QuantumConfig } from "../library/QuantumConfig";

const objectTypes = ["image", "editable-void", "table"];

/** Whether a block is something other than text. It always keeps its type, also in an editor that cannot show it. */
export const isObject = ({ type }: QuantumNode) => objectTypes.includes(type ?? "");

/** Takes blocks that are no entries out of lists. A list with entries before and after such a block becomes two. */
export function liftFromLists(editor: Editor, isNoEntry: (node: QuantumNode) => boolean) {
  const isMisplaced = (node: object, path: Path) =>
    path.length === 2 &&
    Element.isElement(node) &&
    isNoEntry(node) &&
    QuantumConfig.LIST_TYPES.includes(editor.children[path[0] as number]?.type ?? "");
  const misplaced = [...Editor.nodes(editor, { at: [], match: isMisplaced })];
  for (const [, at] of misplaced.reverse()) Transforms.liftNodes(editor, { at });
}
