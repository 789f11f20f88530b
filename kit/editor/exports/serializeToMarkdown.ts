import type { QuantumElement, QuantumNode, QuantumRun } from "../documentValues";
import { beginLines } from "../extraction/documentToMarkdown";

/** The Markdown of a node and everything in it. An item of a numbered list needs to know its list. */
export const serializeToMarkdown = (node: QuantumNode, parentType?: string): string =>
  node.children ? elementToMarkdown(node, parentType) : runToMarkdown(node);

function runToMarkdown(run: QuantumRun): string {
  let markdown = run.text;
  if (run.bold) markdown = `**${markdown}**`;
  if (run.italic) markdown = `*${markdown}*`;
  if (run.underline) markdown = `<u>${markdown}</u>`;
  if (run.code) markdown = `\`${markdown}\``;
  return markdown;
}

function elementToMarkdown({ type, url, alt, children }: QuantumElement, parentType?: string): string {
  const content = children.map((child) => serializeToMarkdown(child, type)).join("");
  switch (type) {
    case "block-quote":
      return `${beginLines("> ", content)}\n\n`;
    case "paragraph":
      return `${content}\n\n`;
    case "title":
    case "heading-one":
      return `${beginLines("# ", content)}\n\n`;
    case "heading-two":
      return `${beginLines("## ", content)}\n\n`;
    case "numbered-list":
    case "bulleted-list":
      return `${content}\n`;
    case "list-item":
      return `${beginLines(parentType === "numbered-list" ? "1. " : "- ", content)}\n`;
    case "link":
      return `[${content}](${url})`;
    case "image":
      return `![${alt ?? "Image"}](${url})\n\n`;
    default:
      return content;
  }
}
