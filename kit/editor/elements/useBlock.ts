import { useMemo, useRef } from "react";
import { Editor, Node, Path, Transforms } from "slate";
import { ReactEditor, useSlateStatic } from "slate-react";
import type { QuantumElement } from "../documentValues";
import { quietly } from "../library/marks";
import type { QuantumEditor } from "../QuantumEditor";

type Properties = Record<string, unknown>;

/** What a block does to itself. Each edit makes a new record of it, so its place is looked up every time. */
export interface Block {
  /** Nothing once the block is gone. */
  path(): Path | undefined;
  /** For what the user changes. */
  write(properties: Properties): void;
  /** For what the block finds out by itself. */
  note(properties: Properties): void;
  remove(): void;
}

export function useBlock(element: QuantumElement): Block {
  const editor = useSlateStatic();
  const newest = useRef(element);
  newest.current = element;
  // The only thing about a block that outlives its edits.
  const key = ReactEditor.findKey(editor, element);

  return useMemo(() => {
    const path = () => quietly(() => ReactEditor.findPath(editor, newest.current)) ?? search(editor, key);
    return {
      path,
      write(properties) {
        const at = path();
        if (at) Transforms.setNodes(editor, properties, { at });
      },
      note(properties) {
        const at = path();
        if (!at) return;
        for (const [name, value] of Object.entries(properties)) editor.noteResult(name, value, at);
      },
      remove() {
        const at = path();
        if (!at) return;
        Transforms.removeNodes(editor, { at });
        // The keyboard goes on where the block was.
        const next = Node.has(editor, at) ? at : Path.previous(at);
        Transforms.select(editor, Editor.start(editor, next));
        ReactEditor.focus(editor);
      },
    };
  }, [editor, key]);
}

/** Finds a block after an edit that has not been drawn yet, when the framework does not know its path. */
function search(editor: QuantumEditor, key: object): Path | undefined {
  for (const [node, path] of Node.elements(editor)) if (ReactEditor.findKey(editor, node) === key) return path;
  return undefined;
}
