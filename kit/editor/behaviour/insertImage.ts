import { type Editor, Transforms } from "slate";

/**
 * Puts a picture at the selection, with a paragraph after it to write in. A private picture's address is the name under
 * which its file is stored.
 */
export function insertImage(editor: Editor, url: string, isPrivate?: boolean, fileType?: string, isLoading = false) {
  const properties = { url, isLoading, ...(isPrivate !== undefined && { isPrivate }), ...(fileType && { fileType }) };
  Transforms.insertNodes(editor, [
    { type: "image", ...properties, children: [{ text: "" }] },
    { type: "paragraph", children: [{ text: "" }] },
  ]);
}
