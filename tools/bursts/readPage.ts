import type { QuantumNode } from "@kit/editor/documentValues";
import type { SharedEditor } from "@kit/editor/shared/SharedEditor";
import type * as Y from "yjs";

/*
 * What runs in the pages, as it stands here: these functions may use nothing but one another.
 */

/** A document as one page has it. What should be equal is equal to the letter. */
export interface PageReading {
  /** The words on the page, with bold ones marked, a line for each block. */
  shown: string;
  /** The same as the editor has it. */
  meant: string;
  /** Which lines are headings, items, cells. */
  layout: string;
  blocks: string;
  shared: string;
}

/** What the page holds for the driver. */
interface Held {
  /** By the sample page. */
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

  // A break at the end of a line stands twice on the page.
  const mark = (text: string, isBold: boolean) => {
    const words = text.replaceAll("\n", "");
    return isBold && words ? `<b>${words}</b>` : words;
  };
  const join = (lines: Iterable<string[]>) =>
    [...lines].map((runs) => runs.join("").replaceAll("</b><b>", "")).join("\n");

  const isOutermost = (block: Element) => !block.parentElement?.closest("[data-slate-node=element]");
  const blocks = [...surface.querySelectorAll("[data-slate-node=element]")].filter(isOutermost);
  // All text on the page: what stands outside of the blocks gets a line of its own.
  const lines = new Map<Element | undefined, string[]>(blocks.map((block) => [block, []]));
  const texts = document.createTreeWalker(surface, NodeFilter.SHOW_TEXT);
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    const parent = text.parentElement;
    if (!parent || parent.closest("[contenteditable=false], [data-slate-placeholder]")) continue;
    const block = blocks.find((block) => block.contains(text));
    // The framework puts this character where there is no text. In the editor's own text it is a fault.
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

/** Everything that a shared text holds. */
export function describeShared(root: Y.XmlText): string {
  const read = (text: Y.XmlText): unknown[] =>
    text.toDelta().map(({ insert, attributes = {} }: { insert: string | Y.XmlText; attributes?: object }) => {
      if (typeof insert === "string") return { insert, attributes };
      return { fields: insert.getAttributes(), parts: read(insert) };
    });
  return describe(read(root));
}

/** A line for each block, with its fields in one order. An empty run has no marks, since nothing is stored of it. */
export function describe(blocks: unknown[]): string {
  const ordered = (_name: string, value: unknown) => {
    if (typeof value !== "object" || !value || Array.isArray(value)) return value;
    return "text" in value && value.text === "" ? { text: "" } : Object.fromEntries(Object.entries(value).sort());
  };
  return blocks.map((block) => JSON.stringify(block, ordered)).join("\n");
}

/** Keeps what the browser and the editor do, since a race seldom happens twice. */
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
  // The compiler calls it in every function.
  globalThis.__name = (value) => value;
  Object.assign(globalThis, { describeShared: ${describeShared}, describe: ${describe} });
  (${keepTrace})();
`;
