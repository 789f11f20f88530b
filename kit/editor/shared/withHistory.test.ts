import { createEditor, type Editor, Transforms } from "slate";
import { expect, it } from "vitest";
import { linesOf, paragraph } from "./testing/room";
import { withHistory } from "./withHistory";

it("takes back stretches of typing and whole edits, and forgets them with the document", async () => {
  const editor = withHistory(createEditor() as Editor);
  editor.children = [paragraph("one"), paragraph("two")];
  Transforms.select(editor, { path: [0, 0], offset: 3 });
  for (const character of "!?") {
    editor.insertText(character);
    await null;
  }
  editor.withoutHistory(() => Transforms.setNodes(editor, { isParsed: true }, { at: [0] }));
  Transforms.mergeNodes(editor, { at: [1] });
  await null;
  expect(linesOf(editor)).toEqual(["one!?two"]);
  editor.undo();
  expect(linesOf(editor)).toEqual(["one!?", "two"]);
  editor.undo();
  expect(editor.children[0]).toEqual({ ...paragraph("one"), isParsed: true });
  expect(editor.selection?.anchor).toEqual({ path: [0, 0], offset: 3 });
  editor.redo();
  editor.redo();
  expect(linesOf(editor)).toEqual(["one!?two"]);

  editor.children = [paragraph("new")];
  editor.undo();
  expect(linesOf(editor)).toEqual(["new"]);
});

it("takes back what was filled into one field at once", async () => {
  const editor = withHistory(createEditor() as Editor);
  editor.children = [paragraph("one")];
  for (const COMPLETION_TRAINED of ["H", "Hi"]) {
    Transforms.setNodes(editor, { COMPLETION_TRAINED }, { at: [0] });
    await null;
  }
  editor.undo();
  expect(editor.children).toEqual([paragraph("one")]);
});
