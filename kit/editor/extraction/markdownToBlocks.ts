import createParser, { type Token } from "markdown-it";
import type { QuantumDocument, QuantumElement, QuantumNode } from "../documentValues";

const parser = createParser({ linkify: true });

const elementTypes = new Map(
  Object.entries({
    h1: "heading-one",
    h2: "heading-two",
    h3: "heading-three",
    h4: "heading-four",
    h5: "heading-five",
    h6: "heading-six",
    p: "paragraph",
    blockquote: "block-quote",
    ul: "bulleted-list",
    ol: "numbered-list",
    li: "list-item",
    table: "table",
    tr: "table-row",
    th: "table-cell",
    td: "table-cell",
  }),
);
const markNames = new Map([
  ["strong", "bold"],
  ["em", "italic"],
  ["s", "strikethrough"],
]);

const element = (type: string, ...children: QuantumNode[]): QuantumElement => ({ type, children });
const isList = ({ type }: QuantumNode) => type === "bulleted-list" || type === "numbered-list";

/** Markdown, as agents write it, in the form in which documents are edited. A list in a list continues the outer one. */
export function markdownToBlocks(markdown: string): QuantumDocument {
  const blocks: QuantumDocument = [];
  const open: QuantumElement[] = [];

  function begin(type: string) {
    const opened = element(type);
    const list = open.find(isList);
    if (type === "list-item") list?.children.push(opened);
    else if (type === "table-row" || type === "table-cell") open.at(-1)?.children.push(opened);
    else if (type === "table" || (isList(opened) && !list)) blocks.push(opened);
    open.push(opened);
  }

  function addText(type: string, runs: QuantumNode[]) {
    const part = open.findLast((outer) => outer.type === "list-item" || outer.type === "table-cell");
    if (part?.children.length) part.children.push({ text: "\n" }, ...runs);
    else if (part) part.children.push(...runs);
    else blocks.push(element(type, ...runs));
  }

  for (const { type, tag, nesting, content, children } of parser.parse(markdown, {})) {
    const elementType = elementTypes.get(tag);
    if (type === "inline") {
      const { runs, pictures } = readLine(children ?? []);
      const isQuote = open.some((outer) => outer.type === "block-quote");
      if (runs.length > 0) addText(isQuote ? "block-quote" : (open.at(-1)?.type ?? "paragraph"), runs);
      blocks.push(...pictures);
    } else if (type === "fence" || type === "code_block") addText("code", [{ text: content.trimEnd() }]);
    else if (elementType && nesting > 0) begin(elementType);
    else if (elementType && nesting < 0) open.pop();
  }
  return blocks.map(withText);
}

/** The runs of a text, and its pictures, which are blocks of their own in documents. */
function readLine(tokens: Token[]) {
  const runs: QuantumNode[] = [];
  const pictures: QuantumDocument = [];
  const marks = new Map<string, true>();
  let place = runs;
  for (const token of tokens) {
    const mark = markNames.get(token.tag);
    if (mark && token.nesting > 0) marks.set(mark, true);
    else if (mark) marks.delete(mark);
    else if (token.type === "link_open") {
      const link = { ...element("link"), url: token.attrGet("href") };
      runs.push(link);
      place = link.children;
    } else if (token.type === "link_close") place = runs;
    else if (token.type === "image") pictures.push(pictureOf(String(token.attrGet("src"))));
    else {
      const isCode = token.type === "code_inline";
      const text = token.type.endsWith("break") ? "\n" : token.content;
      if (text) place.push({ ...Object.fromEntries(marks), ...(isCode && { code: true }), text });
    }
  }
  return { runs, pictures };
}

const pictureOf = (url: string): QuantumElement => ({
  ...element("image", { text: "" }),
  url,
  // An address without a scheme is the name of a file that the workspace has stored.
  ...(!/^\w+:/.test(url) && { url: parser.normalizeLinkText(url), isPrivate: true }),
});

/** Every element holds at least an empty text. */
const withText = (block: QuantumElement): QuantumElement => ({
  ...block,
  children:
    block.children.length > 0
      ? block.children.map((child) => (child.children ? withText(child) : child))
      : [{ text: "" }],
});
