import { createEditor, Editor, Node } from "slate";
import type { QuantumDocument, QuantumNode } from "../documentValues";
import { createQuantumEditor } from "./createQuantumEditor";
import type { EditorOptions } from "./EditorOptions";

/** A document from elsewhere in the form that editing relies on; the same list when it has that form. */
export function normalisedDocument(blocks: QuantumDocument, options: EditorOptions): QuantumDocument {
  const editor = createQuantumEditor({ base: createEditor(), ...options });
  const isTitled = !options.forceTitle || (blocks.length > 1 && blocks[0]?.type === "title");
  // Looking costs little, even in a long document; putting everything right does not.
  if (isTitled && blocks.every((block) => isInForm(editor, block))) return blocks;
  editor.children = blocks;
  Editor.normalize(editor, { force: true });
  return editor.children as QuantumDocument;
}

/** Whether there is text for the caret everywhere, also before and after a link. */
function isInForm(editor: Editor, node: QuantumNode): boolean {
  if (Node.isText(node)) return true;
  const { children } = node;
  const isInline = (child: QuantumNode | undefined) => child?.children !== undefined && editor.isInline(child);
  const isText = (child: QuantumNode | undefined) => child?.text !== undefined;
  const hasRoomForCaret = children.every(
    (child, index) => !isInline(child) || (isText(children[index - 1]) && isText(children[index + 1])),
  );
  return children.length > 0 && hasRoomForCaret && children.every((child) => isInForm(editor, child));
}
