/*
 * Runs the training, parse and answer modes in a rendered editor and checks the document values
 * that result. The tests change the document through edit, as code outside the fields would, or
 * through press, as a user would, and then read the blocks back from the editor. They cover how
 * long findings last when the text changes, how intents are chosen, and how entity labels are
 * removed in both their forms, as marks on a run and as an element of its own.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { Editor, Transforms } from "slate";
import { describe, expect, it } from "vitest";
import { block, markedLetters, paragraph, sampleLabels } from "../../samples/sampleDocuments";
import { showEditor } from "../testing/showEditor";

/**
 * getByRole throws unless exactly one element matches, so a press also checks that the control is
 * there. The async act lets the resulting updates and effects finish before the next line.
 */
const press = (role: string, name: string) => act(async () => fireEvent.click(screen.getByRole(role, { name })));
/**
 * Returns a function for edit to call; the text goes to the end of the top-level block at that
 * index.
 */
const write = (text: string, at: number) => (editor: Editor) =>
  Transforms.insertText(editor, text, { at: Editor.end(editor, [at]) });

describe("what was found about a text", () => {
  const parsed = {
    ...paragraph("Where is my order"),
    isParsed: true,
    INTENT: [{ name: "Complaint", confidence: 0.9 }],
  };

  it("holds until the text changes, and only the text can be taken back", async () => {
    const { block: blockAt, edit } = showEditor([parsed], { trainMode: true });
    expect(blockAt(0).isParsed).toBe(true);
    await edit(write("?", 0));
    expect(blockAt(0).isParsed).toBe(false);
    // Setting the mark again makes the current text, now ending in "?", the one that counts as
    // parsed.
    await edit((editor) => editor.attachProperty("isParsed", true, [0]));
    expect(blockAt(0).isParsed).toBe(true);
    await edit(write("!", 0));
    await edit((editor) => editor.undo());
    // Undo takes back the "!" but not the loss of the mark: isParsed stays false although the text
    // is again the one that was parsed.
    expect(blockAt(0)).toMatchObject({ isParsed: false, children: [{ text: "Where is my order?" }] });
  });

  it("goes with the text where it is parsed, and stays where it is trained", async () => {
    // The same deletion is made in both modes: parse mode clears INTENT, train mode keeps it.
    // Unmounting keeps the two editors from being on the page together.
    for (const parseMode of [true, false]) {
      const { block: blockAt, edit, unmount } = showEditor([parsed], { parseMode, trainMode: !parseMode });
      await edit((editor) => Transforms.delete(editor, { at: Editor.range(editor, [0]) }));
      expect(Boolean(blockAt(0).INTENT)).toBe(!parseMode);
      unmount();
    }
  });

  it("takes a question's answers with it", async () => {
    // One answer has no translation and shows its own text; the other shows the translation
    // instead. The slash in "a/b" checks that the id is encoded in the link but displayed as it
    // is.
    const answers = [
      { answer: "On its way", documentId: "12" },
      { answer: "Unterwegs", translatedAnswer: "Travelling", documentId: "a/b" },
    ];
    const { block: blockAt, edit } = showEditor([{ ...paragraph("Where?"), ANSWERS: answers }], {
      answerMode: true,
      baseDocumentRedirectLink: "answerer",
    });
    expect(document.body.textContent).toContain("On its way (12) or Travelling (a/b)");
    expect(screen.getByRole("link", { name: "a/b" }).getAttribute("href")).toBe("answerer/a%2Fb");
    await edit((editor) => Transforms.delete(editor, { at: Editor.range(editor, [0]) }));
    // A property set to null and one that was removed both pass.
    expect(blockAt(0).ANSWERS ?? null).toBeNull();
  });

  it("is not written by those who only read", async () => {
    const { editor } = showEditor([{ ...paragraph(), isParsed: true }], { parseMode: true, readOnly: true });
    // Rendering has already run the effects, so a mark withdrawn by them would show here.
    expect(editor().children[0]).toMatchObject({ isParsed: true });
  });
});

describe("intents", () => {
  const intents = [{ id: "1", label: "Complaint" }];

  it("are chosen and given up again", async () => {
    const { block: blockAt } = showEditor([paragraph("Late again")], { trainMode: true, IntentStyles: intents });
    await press("button", "Intent selection");
    // The popup's content may appear a little later, so this waits for the checkbox before
    // pressing it.
    await screen.findByRole("checkbox", { name: "Complaint" });
    await press("checkbox", "Complaint");
    expect(blockAt(0).INTENT).toEqual([{ confidence: 1, name: "Complaint" }]);
    await press("checkbox", "Complaint");
    // Giving up the last intent leaves an empty list, not null.
    expect(blockAt(0).INTENT).toEqual([]);
  });

  it("cannot be chosen of what the parser has found", () => {
    showEditor([paragraph("Late again")], { parseMode: true, IntentStyles: intents });
    expect(screen.queryByRole("button", { name: "Intent selection" })).toBeNull();
  });
});

describe("an entity", () => {
  it.each(["a click", "the keyboard"])("reached by %s loses its label and nothing else", async (way) => {
    const { block: blockAt, edit } = showEditor(
      [paragraph({ text: "Jona", bold: true, PERSON: true, type: "__ner__" }, " is here")],
      { NERStyles: sampleLabels },
    );
    // The remove button needs a caret inside the marked run, so the editor's selection is put at
    // its start.
    await edit((editor) => Transforms.select(editor, Editor.start(editor, [])));
    const words = screen.getByText("Jona");
    // The browser's own selection is set as well, so that both agree on the caret before the click
    // or key event.
    document.getSelection()?.collapse(words.firstChild);
    if (way === "a click") fireEvent.click(words);
    else fireEvent.keyUp(screen.getByRole("textbox"), { key: "ArrowLeft" });
    await press("button", "Remove PERSON");
    // The label and the "type" mark are gone, while bold stays because it is not a label. The run
    // therefore remains separate from the plain text after it.
    expect(blockAt(0).children).toEqual([{ text: "Jona", bold: true }, { text: " is here" }]);
  });

  it("of an older document becomes plain text that is to be parsed again", async () => {
    const old = { ...block("ner", "Brenner"), data: { coreNER: ["CARRIER"] } };
    const { block: blockAt, edit } = showEditor([{ ...paragraph("By ", old, "."), isParsed: true }], {
      NERStyles: sampleLabels,
    });
    // [0, 1] is the entity element, between the texts "By " and ".". The caret in it meets the
    // button's condition, and the hover below shows the button as well.
    await edit((editor) => Transforms.select(editor, Editor.start(editor, [0, 1])));
    fireEvent.mouseEnter(screen.getByText("Brenner"));
    await press("button", "Remove CARRIER");
    // With the element unwrapped, Slate merges the three neighbouring plain texts into one.
    expect(blockAt(0)).toMatchObject({ isParsed: false, children: [{ text: "By Brenner." }] });
  });

  it("cannot lose it while the document is only read", () => {
    showEditor(markedLetters, { NERStyles: sampleLabels, readOnly: true });
    fireEvent.click(screen.getByText("Halden Freight"));
    // The click does open the leaf, but its panel is not rendered in a read-only document.
    expect(screen.queryByRole("button", { name: "Remove CARRIER" })).toBeNull();
  });
});
