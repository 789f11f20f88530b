/** How a desktop word processor marks the lines of a list, and the sign before each. */
const isEntry = (line: Element) => /mso-list:\s*l\d/i.test(line.getAttribute("style") ?? "");
const signs = "[style*='mso-list:ignore' i], [style*='mso-list: ignore' i]";

const bullet = /^\s*[·•▪◦●○■‣]\s+/;
const ordinal = /^\s*\(?(\d+|[a-z]{1,4})[.)]/i;

/** Word processors write their lists as lines, each with its bullet or number in the text. */
export function makeLists(body: HTMLElement) {
  for (const line of body.querySelectorAll("p:not(li p, td p, th p)")) {
    const text = line.textContent ?? "";
    const sign = bullet.exec(text)?.[0];
    if (!isEntry(line) && !sign) continue;
    const kind = isEntry(line) && ordinal.test(line.querySelector(signs)?.textContent ?? "") ? "ol" : "ul";
    for (const element of line.querySelectorAll(signs)) element.remove();
    // The sign may still be there, as plain text.
    if (sign && line.textContent === text) cutStart(line, sign.length);

    const before = line.previousElementSibling;
    const list = before?.matches(`${kind}[data-lines]`) ? before : line.ownerDocument.createElement(kind);
    const entry = line.ownerDocument.createElement("li");
    entry.append(...line.childNodes);
    list.append(entry);
    list.toggleAttribute("data-lines", true);
    if (list === before) line.remove();
    else line.replaceWith(list);
  }
}

function cutStart(line: Element, length: number) {
  const text = line.ownerDocument.createRange();
  text.setStart(line, 0);
  const walker = line.ownerDocument.createTreeWalker(line, NodeFilter.SHOW_TEXT);
  for (let left = length; left > 0 && walker.nextNode(); ) {
    const node = walker.currentNode as Text;
    text.setEnd(node, Math.min(left, node.length));
    left -= node.length;
  }
  text.deleteContents();
}
