import { Editor, Node, Range, Transforms } from "slate";
import { ReactEditor } from "slate-react";

/**
 * To be called when a word was composed, as with an input method. The browser has written it into the run at the caret,
 * and the framework is about to write it into the document. Where it gets a run of its own there, it has to leave the
 * first one, or its writer would see it twice.
 */
export function placeComposedWord(editor: Editor, word: string) {
  const { selection } = editor;
  if (!selection || Range.isExpanded(selection)) return;
  // At the end of a link it belongs behind the link. When the caret is there, the framework removes it from the link.
  Transforms.select(editor, Editor.insertionPoint(editor, selection.anchor));
  // With marks that were chosen for it, the framework leaves it where it is.
  if (editor.marks) removeFromPage(editor, word);
}

function removeFromPage(editor: Editor, word: string) {
  const { anchorNode: written, anchorOffset: end = 0 } = document.getSelection() ?? {};
  if (!(written instanceof Text) || !ReactEditor.hasDOMNode(editor, written, { editable: true })) return;
  const start = end - word.length;
  // Some browsers have let the framework write it before.
  const isInDocument = Node.string(ReactEditor.toSlateNode(editor, written)).includes(written.data);
  if (!isInDocument && written.data.slice(start, end) === word) written.deleteData(start, word.length);
}
