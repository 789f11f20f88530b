import { type Editor, Transforms } from "slate";
import type { EditorError } from "../AppQuantumEditorProps";
import type { QuantumDocument, QuantumElement } from "../documentValues";

export type SnippetKind = "system" | "user" | "preference";

const properties: Record<SnippetKind, Partial<QuantumElement>> = {
  system: { ROLE: "system", IS_SYSTEM: true },
  user: { ROLE: "user", IS_SYSTEM: false },
  preference: { ROLE: "assistant", IS_SYSTEM: false, IS_DPO: true },
};

/** A conversation has one system prompt, and trains one preference. */
const onlyOnce = [
  {
    kind: "system",
    property: "IS_SYSTEM",
    message: "There is already a system block in the document. You can only add one system block per document.",
  },
  {
    kind: "preference",
    property: "IS_DPO",
    message: "There is already a DPO block in the document. You can only add one DPO block per document.",
  },
];

/** Adds a turn of a conversation: the system prompt after the title, a preference pair at the end, others where the caret is. */
export function insertConversationSnippet(editor: Editor, kind: SnippetKind, onError: (error: EditorError) => void) {
  const blocks = editor.children as QuantumDocument;
  const rule = onlyOnce.find((one) => one.kind === kind);
  if (rule && blocks.some((block) => block[rule.property] === true)) {
    onError({ message: rule.message, type: "error" });
    return;
  }
  const caretBlock = editor.selection?.focus.path[0] ?? blocks.length - 1;
  const at = { system: [1], preference: [blocks.length - 1], user: undefined }[kind];
  const snippet = { type: "editable-void", is_conversational: true, ...properties[kind], children: [{ text: "" }] };
  Transforms.insertNodes(editor, snippet, { at });

  // There must be a line to write in between two turns, and after the last one.
  const following = editor.children[caretBlock + 2];
  if (following?.type === "editable-void" || editor.children.length === caretBlock + 2) {
    Transforms.insertNodes(editor, { type: "paragraph", children: [{ text: "" }] });
  }
}
