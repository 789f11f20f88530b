import { isWebAddress } from "@kit/chat/media/openAddress";
import type { QuantumElement, QuantumNode, QuantumRun } from "../documentValues";

const escapes: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };
const escapeHTML = (text: unknown) => String(text ?? "").replace(/[&<>"']/g, (character) => escapes[character] ?? "");

const tags: Record<string, string> = {
  "block-quote": "blockquote",
  paragraph: "p",
  title: "h1",
  "heading-one": "h1",
  "heading-two": "h2",
  "numbered-list": "ol",
  "bulleted-list": "ul",
  "list-item": "li",
};

/** The HTML of a node and everything in it. */
export const serializeToHTML = (node: QuantumNode): string => (node.children ? elementToHTML(node) : runToHTML(node));

function runToHTML(run: QuantumRun): string {
  let html = escapeHTML(run.text);
  if (run.bold) html = `<strong>${html}</strong>`;
  if (run.italic) html = `<em>${html}</em>`;
  if (run.underline) html = `<u>${html}</u>`;
  if (run.code) html = `<code>${html}</code>`;
  return html;
}

function elementToHTML({ type = "", url, alt, children }: QuantumElement): string {
  if (type === "image") return `<img src="${escapeHTML(url)}" alt="${escapeHTML(alt)}" />`;
  const content = children.map(serializeToHTML).join("");
  if (type === "link") {
    // The printed page would follow any address.
    const href = isWebAddress(String(url ?? "")) ? ` href="${escapeHTML(url)}"` : "";
    return `<a${href}>${content}</a>`;
  }
  const tag = Object.hasOwn(tags, type) && tags[type];
  return tag ? `<${tag}>${content}</${tag}>` : content;
}
