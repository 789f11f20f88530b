import type { QuantumNode } from "@kit/editor/documentValues";
import type { SharedEditor } from "@kit/editor/shared/SharedEditor";
import type * as Y from "yjs";

/*
 * The text of these functions is sent to the pages, so they can only use each other.
 */

/** The document in one page. In pages with the same document, all these texts are equal. */
export interface PageReading {
  /** The words on the page: a line for each block, with marks around bold words. */
  shown: string;
  /** The same for the document in the editor. */
  meant: string;
  /** The tags of all headings, list items, cells and quotes. */
  layout: string;
  blocks: string;
  shared: string;
}

/** Global values of the page. */
interface Held {
  /** Set by the sample page. */
  held?: { editor?: SharedEditor };
  trace: string[];
  traced?: SharedEditor;
}

/** Undefined while the page shows no document. */
export function readPage(): PageReading | undefined {
  const surface = document.querySelector("[data-slate-editor]");
  const page = window as unknown as Held;
  const editor = page.held?.editor;
  if (!surface || !editor?.sharedRoot) return;

  if (page.traced !== editor) {
    page.traced = editor;
    const { apply } = editor;
    editor.apply = (operation) => {
      page.trace.push(`${Date.now()} ${JSON.stringify(operation)}`);
      apply(operation);
    };
  }

  // Leaves out line breaks, because one at the end of a line is on the page twice.
  const mark = (text: string, isBold: boolean) => {
    const words = text.replaceAll("\n", "");
    return isBold && words ? `<b>${words}</b>` : words;
  };
  const join = (lines: Iterable<string[]>) =>
    [...lines].map((runs) => runs.join("").replaceAll("</b><b>", "")).join("\n");

  const isOutermost = (block: Element) => !block.parentElement?.closest("[data-slate-node=element]");
  const blocks = [...surface.querySelectorAll("[data-slate-node=element]")].filter(isOutermost);
  // Reads all text on the page. Text outside the blocks gets a separate line.
  const lines = new Map<Element | undefined, string[]>(blocks.map((block) => [block, []]));
  const texts = document.createTreeWalker(surface, NodeFilter.SHOW_TEXT);
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    const parent = text.parentElement;
    if (!parent || parent.closest("[contenteditable=false], [data-slate-placeholder]")) continue;
    const block = blocks.find((block) => block.contains(text));
    // The framework draws this character where there is no text. In the document it would be a fault.
    const words = text.nodeValue?.replaceAll("\uFEFF", "") ?? "";
    lines.set(block, [...(lines.get(block) ?? []), mark(words, Boolean(parent.closest("strong")))]);
  }
  const runsOf = (node: QuantumNode): string[] =>
    node.children ? node.children.flatMap(runsOf) : [mark(node.text, Boolean(node.bold))];

  return {
    shown: join(lines.values()),
    meant: join(editor.children.map(runsOf)),
    layout: [...surface.querySelectorAll("h1, h2, h3, li, td, blockquote")].map(({ tagName }) => tagName).join(" "),
    blocks: describe(editor.children),
    shared: describeShared(editor.sharedRoot),
  };
}

/** The whole content of a shared text. */
export function describeShared(root: Y.XmlText): string {
  const read = (text: Y.XmlText): unknown[] =>
    text.toDelta().map(({ insert, attributes = {} }: { insert: string | Y.XmlText; attributes?: object }) => {
      if (typeof insert === "string") return { insert, attributes };
      return { fields: insert.getAttributes(), parts: read(insert) };
    });
  return describe(read(root));
}

/** A line for each block, with its fields sorted. Marks of empty texts are left out, because they aren't stored. */
export function describe(blocks: unknown[]): string {
  const ordered = (_name: string, value: unknown) => {
    if (typeof value !== "object" || !value || Array.isArray(value)) return value;
    return "text" in value && value.text === "" ? { text: "" } : Object.fromEntries(Object.entries(value).sort());
  };
  return blocks.map((block) => JSON.stringify(block, ordered)).join("\n");
}

/** Records what the browser and the editor do, because a race can hardly be repeated. */
function keepTrace() {
  const trace: string[] = [];
  const types = ["beforeinput", "compositionstart", "compositionend", "selectionchange", "paste", "drop"];
  for (const type of types) {
    const note = (event: Event) => {
      const { inputType = "", data = "" } = event as Partial<InputEvent>;
      const { anchorNode, anchorOffset } = document.getSelection() ?? {};
      trace.push(`${Date.now()} ${type} ${inputType} ${data} at ${anchorNode?.nodeValue} ${anchorOffset}`);
    };
    addEventListener(type, note, true);
  }
  Object.assign(window, { trace });
}

export const pageScript = `
  // The compiler adds calls of this to the functions.
  globalThis.__name = (value) => value;
  Object.assign(globalThis, { describeShared: ${describeShared}, describe: ${describe} });
  (${keepTrace})();
`;
