import { Editor, Path, Transforms } from "slate";
import { liftFromLists } from "./objects";
import { tableAt } from "./withTables";

/**
 * Puts a picture at the selection, or below the table or between the lists there, with a paragraph after it to write in. A
 * private picture's address is the name under which its file is stored.
 */
export function insertImage(editor: Editor, url: string, isPrivate?: boolean, fileType?: string, isLoading = false) {
  const properties = { url, isLoading, ...(isPrivate !== undefined && { isPrivate }), ...(fileType && { fileType }) };
  const blocks = [
    { type: "image", ...properties, children: [{ text: "" }] },
    { type: "paragraph", children: [{ text: "" }] },
  ];
  const table = tableAt(editor);
  Editor.withoutNormalizing(editor, () => {
    Transforms.insertNodes(editor, blocks, table ? { at: Path.next(table), select: true } : undefined);
    liftFromLists(editor, ({ type }) => type === "image" || type === "paragraph");
  });
}
