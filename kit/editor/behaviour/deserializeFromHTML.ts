import type { QuantumElement, QuantumNode } from "../documentValues";
import { generateStringFromElement } from "../getPlainText";
import { isUsableLabel, NER_MARK } from "./insertNER";

type Marks = Record<string, unknown>;

const HTML_ELEMENT_TAGS: Record<string, (tag: HTMLElement) => Partial<QuantumElement>> = {
  A: (tag) => ({ type: "link", url: tag.getAttribute("href") }),
  BLOCKQUOTE: () => ({ type: "block-quote" }),
  H1: () => ({ type: "heading-one" }),
  H2: () => ({ type: "heading-two" }),
  H3: () => ({ type: "heading-three" }),
  H4: () => ({ type: "heading-four" }),
  H5: () => ({ type: "heading-five" }),
  H6: () => ({ type: "heading-six" }),
  IMG: (tag) => ({ type: "image", url: tag.getAttribute("src") }),
  LI: () => ({ type: "list-item" }),
  OL: () => ({ type: "numbered-list" }),
  P: () => ({ type: "paragraph" }),
  PRE: () => ({ type: "code" }),
  UL: () => ({ type: "bulleted-list" }),
};

const HTML_MARK_TAGS: Record<string, (tag: HTMLElement) => Marks> = {
  CODE: () => ({ code: true }),
  DEL: () => ({ strikethrough: true }),
  S: () => ({ strikethrough: true }),
  EM: () => ({ italic: true }),
  I: () => ({ italic: true }),
  STRONG: () => ({ bold: true }),
  B: () => ({ bold: true }),
  U: () => ({ underline: true }),
  MARK: ({ dataset: { tooltip, highlightColor } }) => ({
    ...(tooltip && isUsableLabel(tooltip) && { type: NER_MARK, [tooltip]: true }),
    ...colourMark("highlight", highlightColor),
  }),
  SPAN: ({ dataset: { fontColor } }) => colourMark("font", fontColor),
};

const colourMark = (kind: string, colour: string | undefined): Marks =>
  colour ? { [kind + colour.charAt(0).toUpperCase() + colour.slice(1)]: true } : {};

/** What a node of a parsed page becomes in a document. Text without marks is a plain string at first. */
export type Deserialized = string | QuantumNode;

export function deserializeFromHTML(node: Node): Deserialized | Deserialized[] | null {
  if (node.nodeType === Node.TEXT_NODE) return node.textContent;
  if (node.nodeType !== Node.ELEMENT_NODE) return null;
  const tag = node as HTMLElement;
  const { nodeName } = tag;
  if (nodeName === "BR") return "\n";

  // In "<pre><code>" only the first tag counts.
  const source = nodeName === "PRE" && tag.firstChild?.nodeName === "CODE" ? tag.firstChild : tag;
  const converted = [...source.childNodes].flatMap((child) => deserializeFromHTML(child) ?? []);
  const children: Deserialized[] = converted.length > 0 ? converted : [{ text: "" }];
  if (Object.hasOwn(HTML_ELEMENT_TAGS, nodeName)) {
    return { ...HTML_ELEMENT_TAGS[nodeName]?.(tag), children: children.map(asNode) };
  }
  const marks = Object.hasOwn(HTML_MARK_TAGS, nodeName) && HTML_MARK_TAGS[nodeName]?.(tag);
  return marks ? children.map((child) => withMarks(child, marks)) : children;
}

export const asNode = (part: Deserialized): QuantumNode => (typeof part === "string" ? { text: part } : part);

function withMarks(part: Deserialized, marks: Marks): QuantumNode {
  if (typeof part === "string") return { ...marks, text: part };
  if (!part.children) return { ...marks, ...part };
  if (part.type === "link") return { ...marks, text: generateStringFromElement(part) };
  if (part.type === "image") return part;
  return { ...part, children: part.children.map((child) => withMarks(child, marks)) };
}
