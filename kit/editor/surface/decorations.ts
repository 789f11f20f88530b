import { type DecoratedRange, type Editor, Node, type NodeEntry, Range, Text } from "slate";
import type { RemoteCursor } from "../shared/SharedEditor";

type Decoration = DecoratedRange & Record<string, unknown>;

/** Where a run holds the searched text. */
export function searchHits([node, path]: NodeEntry, searchString: string | undefined): Decoration[] {
  if (!searchString || !Text.isText(node)) return [];
  const hits: Decoration[] = [];
  for (let start = node.text.indexOf(searchString); start >= 0; ) {
    const end = start + searchString.length;
    hits.push({ anchor: { path, offset: start }, focus: { path, offset: end }, highlight: true });
    start = node.text.indexOf(searchString, end);
  }
  return hits;
}

/** What the others have selected, and their carets as places of their own. */
export const cursorDecorations = (cursors: readonly RemoteCursor[]): Decoration[] =>
  cursors.flatMap(({ anchor, focus, data, isForward }) => {
    const caret = { anchor: focus, focus, data, isForward, isCaret: true };
    return Range.isCollapsed({ anchor, focus }) ? [caret] : [{ anchor, focus, data, isForward, isCaret: false }, caret];
  });

/** The caret's place while its block is empty. */
export function emptyLineAtCaret(editor: Editor): Decoration[] {
  const { selection } = editor;
  if (!selection || Range.isExpanded(selection)) return [];
  const block = editor.children[selection.anchor.path[0] ?? 0];
  return block && !Node.string(block) ? [{ ...selection, placeholder: true }] : [];
}
