import { type Editor, Element, Node } from "slate";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { isAddress, isImageUrl } from "./addresses";
import { asNode, deserializeFromHTML } from "./deserializeFromHTML";
import type { CurrentOptions } from "./EditorOptions";
import { insertBlocks, isPartOfText } from "./insertBlocks";
import { insertImage } from "./insertImage";
import { insertLink } from "./insertLink";
import { isObject } from "./objects";
import { tidyPastedPage } from "./tidyPastedPage";
import { ownBlocksIn } from "./withCopiedBlocks";
import { tableAt } from "./withTables";

/** The page has a character without width where there is no text. Dragged text may contain it. */
const withoutPlaceholder = (text: string) => text.replaceAll("\uFEFF", "");

const withoutPlaceholders = (node: QuantumNode): QuantumNode =>
  node.children
    ? { ...node, children: node.children.map(withoutPlaceholders) }
    : { ...node, text: withoutPlaceholder(node.text) };

/** What pasted, dropped and typed content becomes. */
export function withInsertedContent(editor: Editor, options: CurrentOptions) {
  const { insertFragment, insertText } = editor;

  editor.insertText = (given, textOptions) => {
    const text = withoutPlaceholder(given);
    if (isAddress(text)) insertLink(editor, text);
    else if (text) insertText(text, textOptions);
  };
  editor.insertFragment = (nodes, fragmentOptions) =>
    insertFragment((nodes as QuantumNode[]).map(withoutPlaceholders), fragmentOptions);

  /**
   * Whether blocks hold only words. Into a cell of a table just these are inserted: a paragraph would tear the row
   * apart.
   */
  const areOnlyWords = (nodes: QuantumNode[]) => !isPartOfText(editor, nodes) && !nodes.some(isObject);

  editor.insertData = (data) => {
    const { allowImages, allowRichHtml } = options();
    const text = withoutPlaceholder(data.getData("text/plain"));
    const own = ownBlocksIn(data);
    const page = readPage(data);
    if (text && tableAt(editor) && (!own || areOnlyWords(own))) return insertText(text);
    if (own) return insertBlocks(editor, own);
    // Word processors add a picture of the copied text.
    if (allowImages && data.files.length > 0 && !page?.body.textContent?.trim())
      return insertImages(editor, data.files);
    if (allowImages && isImageUrl(text)) return insertImage(editor, text);
    if (allowRichHtml && page && insertPage(editor, page)) return;
    if (isAddress(text)) insertLink(editor, text);
    else editor.insertTextData(data);
  };
}

function readPage(data: DataTransfer) {
  const html = data.getData("text/html");
  return html ? new DOMParser().parseFromString(html, "text/html") : undefined;
}

function insertPage(editor: Editor, page: Document): boolean {
  tidyPastedPage(page);
  const content = [deserializeFromHTML(page.body) ?? []].flat().map(asNode).flatMap(withFreePictures);
  if (!content.some((node) => node.children || node.text)) return false;
  insertBlocks(editor, asBlocks(editor, content));
  return true;
}

/** A picture is a block of its own. The text, the link or the list around it becomes two. */
function withFreePictures(node: QuantumNode): QuantumNode[] {
  if (!node.children || node.type === "image") return [node];
  const pieces: QuantumElement[] = [];
  for (const child of node.children.flatMap(withFreePictures)) {
    const last = pieces.at(-1);
    if (child.children && child.type === "image") pieces.push(child);
    else if (last && last.type !== "image") last.children.push(child);
    else pieces.push({ ...node, children: [child] });
  }
  return pieces.length === 1 ? pieces : pieces.filter((piece) => piece.type === "image" || Node.string(piece).trim());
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
    if (node.type === "block-quote") blocks.push(...quotationsIn(editor, node));
    else blocks.push(node);
  }
  endLine();
  return blocks;
}

/** Each paragraph of a quotation becomes one of its own, as with Enter. */
function quotationsIn(editor: Editor, quotation: QuantumElement): QuantumElement[] {
  if (isPartOfText(editor, quotation.children)) return [quotation];
  const blocks = asBlocks(editor, quotation.children) as QuantumElement[];
  return blocks.map((block) => (block.type === "paragraph" ? { ...block, type: "block-quote" } : block));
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
