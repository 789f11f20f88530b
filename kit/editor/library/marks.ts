import { Editor } from "slate";

type Marks = Record<string, unknown>;

const isColour = (mark: string) => /highlight|font/.test(mark);

/** Whether the selected text has a mark. */
export const isMarkActive = (editor: Editor, mark: string) => quietly(() => Editor.marks(editor)?.[mark] === true);

/** The same for marks that were read before; nothing without any. */
export function isMarkActiveOptimised(_editor: Editor, mark: string, marks: Marks | null | undefined) {
  return marks && Object.keys(marks).length > 0 ? marks[mark] === true : undefined;
}

/** Sets a mark on the selected text, or takes it away. A colour replaces every other mark; white stands for none. */
export function toggleMark(editor: Editor, mark: string) {
  const marks = quietly(() => Editor.marks(editor)) ?? {};
  if (isColour(mark)) {
    for (const held of Object.keys(marks)) Editor.removeMark(editor, held);
  }
  if (marks[mark] === true) Editor.removeMark(editor, mark);
  else if (!mark.endsWith("Transparent")) Editor.addMark(editor, mark, true);
}

/** Returns undefined on an error: the selection may lie behind the end of a document that has become shorter. */
export function quietly<Result>(read: () => Result): Result | undefined {
  try {
    return read();
  } catch {
    return undefined;
  }
}
