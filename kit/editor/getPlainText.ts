import type { QuantumDocument, QuantumElement, QuantumNode } from "./documentValues";

/** The text of all runs inside a node. */
export const generateStringFromElement = (node: QuantumNode): string =>
  node.children ? node.children.map(generateStringFromElement).join("") : node.text;

/** The document's text without its title and its training snippets. */
export function getPlainText(
  blocks: QuantumDocument,
  includeTitle?: boolean,
  newlineJoin?: boolean,
  perBlock?: false,
): string;
export function getPlainText(
  blocks: QuantumDocument,
  includeTitle: boolean,
  newlineJoin: boolean,
  perBlock: true,
): string[];
export function getPlainText(blocks: QuantumDocument, includeTitle = false, newlineJoin = false, perBlock = false) {
  const texts = blocks.map((block) => textOf(block, includeTitle));
  return perBlock ? texts : texts.join(newlineJoin ? " \n " : " ");
}

function textOf(block: QuantumElement, includeTitle: boolean) {
  if (block.type === "numbered-list" || block.type === "bulleted-list") {
    const items = block.children.filter(({ type, children }) => type === "list-item" && children?.length);
    return items.map(({ children }) => `- ${children?.[0] ? generateStringFromElement(children[0]) : ""}\n`).join(" ");
  }
  if (block.type === "editable-void" || (block.type === "title" && !includeTitle)) return "";
  return `${generateStringFromElement(block)}\n`;
}
