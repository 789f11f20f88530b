import { Editor, Element, Range, Transforms } from "slate";

const isLink = (node: object) => Element.isElement(node) && node.type === "link";

/** Takes the links at the selection away and keeps their texts. */
export const removeLink = (editor: Editor) => Transforms.unwrapNodes(editor, { match: isLink });

/** Makes the selected text a link, or writes the address where nothing is selected. */
export function insertLink(editor: Editor, url: string) {
  const { selection } = editor;
  if (!selection) return;
  const [link] = Editor.nodes(editor, { match: isLink });
  if (link) removeLink(editor);
  if (Range.isCollapsed(selection)) {
    Transforms.insertNodes(editor, { type: "link", url, children: [{ text: url }] });
    return;
  }
  Transforms.wrapNodes(editor, { type: "link", url, children: [] }, { split: true });
  Transforms.collapse(editor, { edge: "end" });
}
