import { Editor, Operation, Path, type Range, Transforms } from "slate";
import type { QuantumEditor } from "../QuantumEditor";

/** What is typed without a longer pause is undone together. */
const pauseMs = 1000;
const keptBatches = 200;

interface Batch {
  operations: Operation[];
  selection: Range | null;
  timeMs: number;
}

type History = Pick<QuantumEditor, "undo" | "redo" | "withoutHistory">;

/** Undo and redo for an editor that nobody shares. A shared one has its own: see withSharedBlocks.ts. */
export function withHistory<Base extends Editor>(editor: Base): Base & History {
  const { apply } = editor;
  const done: Batch[] = [];
  const undone: Batch[] = [];
  let isRecording = true;
  let { children } = editor;

  /** Forgets all steps once the editor has been given another document, which they don't fit. */
  function forgetReplaced() {
    if (editor.children === children) return;
    done.length = 0;
    undone.length = 0;
  }

  function withoutRecording(change: () => void) {
    const wasRecording = isRecording;
    isRecording = false;
    try {
      change();
    } finally {
      isRecording = wasRecording;
    }
  }

  function replay(batch: Batch, operations: Operation[]) {
    withoutRecording(() =>
      Editor.withoutNormalizing(editor, () => {
        for (const operation of operations) editor.apply(operation);
      }),
    );
    if (batch.selection) Transforms.select(editor, batch.selection);
  }

  function record(operation: Operation) {
    const last = done.at(-1);
    const timeMs = Date.now();
    const previous = last?.operations.at(-1);
    // Operations belong to one edit until the editor has reported them.
    const isSameEdit = previous && editor.operations.includes(previous);
    if (last && (isSameEdit || (timeMs - last.timeMs < pauseMs && isContinued(previous, operation)))) {
      last.operations.push(operation);
      last.timeMs = timeMs;
    } else {
      done.push({ operations: [operation], selection: editor.selection, timeMs });
    }
    if (done.length > keptBatches) done.shift();
    undone.length = 0;
  }

  return Object.assign(editor, {
    apply(operation: Operation) {
      forgetReplaced();
      if (isRecording && operation.type !== "set_selection") record(operation);
      apply(operation);
      children = editor.children;
    },
    undo() {
      forgetReplaced();
      const batch = done.pop();
      if (!batch) return;
      undone.push({ ...batch, selection: editor.selection });
      replay(batch, batch.operations.map(Operation.inverse).reverse());
    },
    redo() {
      forgetReplaced();
      const batch = undone.pop();
      if (!batch) return;
      done.push({ ...batch, timeMs: 0 });
      replay(batch, batch.operations);
    },
    withoutHistory: withoutRecording,
  });
}

/** Whether an operation goes on with the last one: typing, deleting, or filling in one field. */
function isContinued(last: Operation | undefined, next: Operation) {
  if (last?.type === "insert_text" && next.type === "insert_text") {
    return next.offset === last.offset + last.text.length && Path.equals(next.path, last.path);
  }
  if (last?.type === "remove_text" && next.type === "remove_text") {
    return next.offset + next.text.length === last.offset && Path.equals(next.path, last.path);
  }
  if (last?.type === "set_node" && next.type === "set_node") {
    const [fields, nextFields] = [last, next].map(({ newProperties }) => String(Object.keys(newProperties)));
    return fields === nextFields && Path.equals(next.path, last.path);
  }
  return false;
}
