import { type DecoratedRange, type Editor, Node, type NodeEntry, Range, Text } from "slate";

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

/** The caret's place while its block is empty. */
export function emptyLineAtCaret(editor: Editor): Decoration[] {
  const { selection } = editor;
  if (!selection || Range.isExpanded(selection)) return [];
  const block = editor.children[selection.anchor.path[0] ?? 0];
  return block && !Node.string(block) ? [{ ...selection, placeholder: true }] : [];
}
