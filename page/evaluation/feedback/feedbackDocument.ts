import type { QuantumDocument, QuantumElement } from "@kit/editor/documentValues";

export interface Turn {
  role?: string | null;
  text?: string | null;
}

const blank: QuantumElement = { type: "paragraph", children: [{ text: " " }] };

/** A conversation as the editor of training data wants it: a turn of it in each block. */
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

/** Chats store what people write under their names, which no training knows. */
const roleOf = (role?: string | null) => (role === "assistant" || role === "system" ? role : "user");

/** What an agent has noted behind the stars is no part of its answer. */
const completionOf = (role: string | null | undefined, text: string) =>
  (role === "assistant" ? (text.split("***")[0] ?? "") : text).trim();
