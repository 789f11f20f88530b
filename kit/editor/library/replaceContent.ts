import { Editor, Transforms } from "slate";
import type { QuantumDocument } from "../documentValues";
import type { QuantumEditor } from "../QuantumEditor";

/** Puts other blocks in the place of all that the document holds. The user can take it back. */
export function replaceContent(editor: QuantumEditor, blocks: QuantumDocument) {
  Editor.withoutNormalizing(editor, () => {
    for (const _block of [...editor.children]) Transforms.removeNodes(editor, { at: [0] });
    Transforms.insertNodes(editor, blocks, { at: [0] });
  });
}
