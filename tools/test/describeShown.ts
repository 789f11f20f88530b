const lineLimit = 60;
const controls = "a, button, input, select, textarea, [role=button], [role=option], [role=tab], [contenteditable=true]";

/** Lists the visible texts and controls for failed look-ups, because the whole document would be too long. */
export function describeShown(root: Node): string {
  const lines = [...linesOf(root)];
  const rest = lines.length - lineLimit;
  if (rest > 0) lines.splice(lineLimit, rest, `... and ${rest} more`);
  return lines.join("\n") || "nothing";
}

function* linesOf(node: Node): Generator<string> {
  if (node.nodeType === Node.TEXT_NODE) {
    const text = tidy(node.textContent);
    if (text) yield text;
  }
  if (!(node instanceof Element)) return;
  if (node.matches("style, script, [hidden]")) return;
  if (node.matches(controls)) return yield describeControl(node as HTMLInputElement);
  const name = node.getAttribute("aria-label") ?? node.getAttribute("alt");
  if (name) yield `<${node.getAttribute("role") ?? node.localName}> ${name}`;
  for (const child of node.childNodes) yield* linesOf(child);
}

function describeControl(control: HTMLInputElement) {
  const label = control.ariaLabel || control.labels?.[0]?.textContent || control.placeholder || control.textContent;
  const isDisabled = control.matches(":disabled, [aria-disabled=true]");
  const value = control.value ? ` = ${tidy(control.value)}` : "";
  return `<${control.getAttribute("role") ?? control.localName}> ${tidy(label)}${value}${isDisabled ? " (disabled)" : ""}`;
}

const tidy = (text: string | null) => (text ?? "").replace(/\s+/g, " ").trim().slice(0, 200);
