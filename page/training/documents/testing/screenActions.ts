// What a screen loads by itself, so that no test waits for it.
import "@page/documents/session/LiveDocument";
import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { act, type BoundFunctions, fireEvent, type queries, screen, waitFor } from "@testing-library/react";
import { Editor, Transforms } from "slate";
import { ELEMENT_TO_NODE } from "slate-dom";
import { expect } from "vitest";

type View = BoundFunctions<typeof queries>;

/** The editor on the screen, once it can be written in. */
export async function findEditor(view: View) {
  const surface = await view.findByRole("textbox", { name: "Document" });
  return ELEMENT_TO_NODE.get(surface) as QuantumEditor;
}

/** Writes at the end of the text that is on the screen, each line in a paragraph of its own. */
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

/** Looks at one attribute alone: a search by role at each word would take longer than the writing. */
export const untilWritten = () =>
  waitFor(() => expect(document.querySelector("[aria-label=Output]")?.getAttribute("aria-busy")).toBe("false"));
