import { Editor } from "slate";
import type { EditorError } from "../AppQuantumEditorProps";
import { insertNER, isUsableLabel } from "../behaviour/insertNER";

/** An entity is a name, not a sentence. */
const maxWords = 3;

/** Puts a label on the selected words. */
export function annotateSelection(editor: Editor, label: string, onError: (error: EditorError) => void) {
  const text = editor.selection ? Editor.string(editor, editor.selection).trim() : "";
  if (text && text.split(" ").length <= maxWords && isUsableLabel(label)) insertNER(editor, { coreNER: [label] });
  else onError({ message: "Please select a valid NER with less than 4 words", type: "error" });
}
