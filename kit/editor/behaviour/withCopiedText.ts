import { Editor } from "slate";
import type { QuantumNode } from "../documentValues";
import { generateStringFromElement } from "../getPlainText";

/** Text copied for other programs keeps its lines; names and buttons that stand beside it on screen stay behind. */
export function withCopiedText(editor: Editor) {
  const { setFragmentData } = editor;

  function linesOf(node: QuantumNode): string[] {
    if (node.type === "table-row") return [(node.children ?? []).map(generateStringFromElement).join("\t")];
    return node.children && Editor.hasBlocks(editor, node)
      ? node.children.flatMap(linesOf)
      : [generateStringFromElement(node)];
  }
  editor.setFragmentData = (data, originEvent) => {
    setFragmentData(data, originEvent);
    if (data.getData("text/plain")) data.setData("text/plain", editor.getFragment().flatMap(linesOf).join("\n"));
  };
}
