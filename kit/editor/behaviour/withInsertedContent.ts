import { type Descendant, type Editor, Element } from "slate";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { isAddress, isImageUrl } from "./addresses";
import { asNode, deserializeFromHTML } from "./deserializeFromHTML";
import type { CurrentOptions } from "./EditorOptions";
import { insertImage } from "./insertImage";
import { insertLink } from "./insertLink";
import { tidyPastedPage } from "./tidyPastedPage";
import { isInTable } from "./withTables";

/** What pasted, dropped and typed content becomes. */
export function withInsertedContent(editor: Editor, options: CurrentOptions) {
  const { insertData, insertText } = editor;

  editor.insertText = (text, textOptions) => {
    if (isAddress(text)) insertLink(editor, text);
    else insertText(text, textOptions);
  };

  editor.insertData = (data) => {
    const { allowImages, allowRichHtml } = options();
    const text = data.getData("text/plain");
    const page = readPage(data);
    // A paragraph in a cell would tear the row apart.
    if (text && isInTable(editor)) return insertText(text);
    // Word processors add a picture of the copied text.
    if (allowImages && data.files.length > 0 && !page?.body.textContent?.trim())
      return insertImages(editor, data.files);
    if (allowImages && isImageUrl(text)) return insertImage(editor, text);
    if (allowRichHtml && page && insertPage(editor, page)) return;
    if (isAddress(text)) return insertLink(editor, text);
    try {
      insertData(data);
    } catch (error) {
      console.error("The copied part of a document cannot be read:", error);
      editor.insertTextData(data);
    }
  };
}

function readPage(data: DataTransfer) {
  const html = data.getData("text/html");
  return html ? new DOMParser().parseFromString(html, "text/html") : undefined;
}

function insertPage(editor: Editor, page: Document): boolean {
  tidyPastedPage(page);
  const content = [deserializeFromHTML(page.body) ?? []].flat().map(asNode);
  if (!content.some((node) => node.children || node.text)) return false;
  editor.insertFragment(asBlocks(editor, content) as Descendant[]);
  return true;
}

/** Text that stands between blocks gets a block of its own. */
function asBlocks(editor: Editor, content: QuantumNode[]): QuantumNode[] {
  const isBlock = (node: QuantumNode): node is QuantumElement => Element.isElement(node) && !editor.isInline(node);
  if (!content.some(isBlock)) return content;
  const blocks: QuantumElement[] = [];
  let line: QuantumNode[] = [];
  const endLine = () => {
    if (line.some((node) => node.children || node.text?.trim())) blocks.push({ type: "paragraph", children: line });
    line = [];
  };
  for (const node of content) {
    if (!isBlock(node)) {
      line.push(node);
      continue;
    }
    endLine();
    blocks.push(node);
  }
  endLine();
  return blocks;
}

function insertImages(editor: Editor, files: FileList) {
  for (const file of files) {
    if (!file.type.startsWith("image/")) continue;
    const reader = new FileReader();
    reader.onload = () => insertImage(editor, reader.result as string);
    reader.onerror = () => console.error("Error reading a picture:", reader.error);
    reader.readAsDataURL(file);
  }
}
