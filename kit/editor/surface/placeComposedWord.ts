import { Editor, Node, Range, Transforms } from "slate";
import { ReactEditor } from "slate-react";

/** What the browser has changed in the texts of the page for a word that is being composed. */
const changes: MutationRecord[] = [];
const observer = new MutationObserver((records) => void changes.push(...records));

/** To be called before the browser shows a part of a word that is composed, as with an input method. */
export function watchComposedWord(surface: HTMLElement) {
  observer.observe(surface, { characterData: true, characterDataOldValue: true, subtree: true });
}

/**
 * To be called when a word was composed. The browser has written it into the page, and the framework is about to write
 * it into the document. Where it gets another place there, it has to leave the first one, or its writer would see it
 * twice.
 */
export function placeComposedWord(editor: Editor) {
  const { selection } = editor;
  if (selection && Range.isCollapsed(selection)) {
    // At the end of a link it belongs behind the link.
    Transforms.select(editor, Editor.insertionPoint(editor, selection.anchor));
  }
  changes.push(...observer.takeRecords());
  observer.disconnect();
  // Of several changes in one text, the first one knows how it was before.
  const textsBefore = new Map(
    changes
      .splice(0)
      .reverse()
      .map(({ target, oldValue }) => [target as Text, oldValue]),
  );
  for (const [text, before] of textsBefore) if (isStray(editor, text)) text.nodeValue = before;
}

function isStray(editor: Editor, text: Text) {
  if (!ReactEditor.hasDOMNode(editor, text, { editable: true })) return false;
  const run = ReactEditor.toSlateNode(editor, text);
  // With marks that were chosen for it, the word gets a run of its own. Otherwise it stays in the run at the caret.
  const isAtCaret = !editor.marks && editor.selection && Node.get(editor, editor.selection.anchor.path) === run;
  // Some browsers have let the framework write it before.
  return !isAtCaret && !Node.string(run).includes(text.data);
}
