import { Editor, Transforms } from "slate";
import type { QuantumDocument, QuantumNode } from "../../documentValues";
import { createQuantumEditor } from "../createQuantumEditor";
import type { EditorOptions } from "../EditorOptions";

export const all: EditorOptions = { forceTitle: true, allowRichHtml: true, allowImages: true };

/** An editor whose caret stands at the end of its last block, or where `at` says. */
export function editorWith(blocks: QuantumDocument, options = all, at?: number[]) {
  const editor = createQuantumEditor(options);
  editor.children = blocks;
  Editor.normalize(editor, { force: true });
  Transforms.select(editor, Editor.end(editor, at ?? []));
  return editor;
}

/** The blocks in short: type and texts, with marks and addresses. */
export function shown(nodes: readonly QuantumNode[]): string[] {
  const inner = (node: QuantumNode): string => {
    const { type, text, children, ...rest } = node;
    const properties = Object.entries(rest).map(([name, value]) => (value === true ? name : `${name}=${value}`));
    const label = [children && type, ...(children ? [] : [type]), ...properties].filter(Boolean).join(" ");
    const content = children ? children.map(inner).join("") : text;
    return label ? `<${label}>${content}</>` : String(content);
  };
  return nodes.map(inner);
}

/** What a page is given of the clipboard. */
export function clipboard(content: Record<string, string> = {}, files: File[] = []) {
  const data = {
    files,
    getData: (kind: string) => content[kind] ?? "",
    setData(kind: string, value: string) {
      content[kind] = value;
    },
    get types() {
      return Object.keys(content);
    },
  };
  return data as unknown as DataTransfer;
}
export const pasted = (text: string, html = "", files: File[] = []) =>
  clipboard({ "text/plain": text, "text/html": html }, files);
