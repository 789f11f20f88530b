import type { QuantumEditor } from "../QuantumEditor";

/** Writes a text where the user does, or at the end of a document in which nobody has written yet. */
export function insertTextAtSelection(editor: QuantumEditor | null | undefined, text: string | null | undefined) {
  if (!editor?.children.length || !text) return;
  if (!editor.selection) editor.select(editor.end([]));
  editor.insertText(text);
}
