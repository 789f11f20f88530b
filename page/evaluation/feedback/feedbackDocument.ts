import type { QuantumDocument, QuantumElement } from "@kit/editor/documentValues";

export interface Turn {
  role?: string | null;
  text?: string | null;
}

const blank: QuantumElement = { type: "paragraph", children: [{ text: " " }] };

/** Turns a conversation into a document for the editor of training data, with a block for each message. */
export const feedbackDocument = (title: string, turns: readonly Turn[]): QuantumDocument => [
  { type: "title", children: [{ text: title }] },
  ...turns.flatMap(({ role, text }) => [
    blank,
    {
      type: "editable-void",
      is_conversational: true,
      ROLE: roleOf(role),
      COMPLETION_TRAINED: completionOf(role, text ?? ""),
      children: [{ text: "" }],
    },
  ]),
  blank,
];

/** Chats store people's messages under their user names, but training needs the role "user". */
const roleOf = (role?: string | null) => (role === "assistant" || role === "system" ? role : "user");

/** The text of an answer without the notes that an agent has added after the stars. */
const completionOf = (role: string | null | undefined, text: string) =>
  (role === "assistant" ? (text.split("***")[0] ?? "") : text).trim();
