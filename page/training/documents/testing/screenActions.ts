// Loads the parts that a screen loads later, so that no test waits for them.
import "@page/documents/session/LiveDocument";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { act, type BoundFunctions, fireEvent, type queries, screen, waitFor } from "@testing-library/react";
import { Editor, Transforms } from "slate";
import { ELEMENT_TO_NODE } from "slate-dom";
import { expect } from "vitest";

type View = BoundFunctions<typeof queries>;

/** Waits for the editor on the screen. */
export async function findEditor(view: View) {
  const surface = await view.findByRole("textbox", { name: "Document" });
  return ELEMENT_TO_NODE.get(surface) as QuantumEditor;
}

/** Adds the lines at the end of the shown text, each in its own paragraph. */
export async function writeText(view: View, ...lines: string[]) {
  const editor = await findEditor(view);
  await act(async () => {
    for (const [index, line] of lines.entries()) {
      const at = Editor.end(editor, []);
      if (index > 0) Transforms.splitNodes(editor, { at, always: true });
      Transforms.insertText(editor, line, { at: Editor.end(editor, []) });
    }
  });
}

/** Opens the list of a selection of topics, takes one, and closes it again. */
export async function chooseTopic(view: View, name: RegExp) {
  const field = await view.findByRole("combobox", { name: "Topics" });
  act(() => field.focus());
  fireEvent.keyDown(field, { key: "ArrowDown" });
  fireEvent.click(await screen.findByRole("option", { name }));
  fireEvent.keyDown(field, { key: "Escape" });
}

/**
 * Waits until the text is complete. It only looks at one attribute: searching by role at each new word would take
 * longer than the writing.
 */
export const untilWritten = () =>
  waitFor(() => expect(document.querySelector("[aria-label=Output]")?.getAttribute("aria-busy")).toBe("false"));
