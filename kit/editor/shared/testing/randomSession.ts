import { createDice, type Dice } from "@tools/dice";
import { Editor, Element, Node, type Path, Text, Transforms } from "slate";
import * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../../documentValues";
import { linesOf, type Member, openRoom, paragraph, plain, textOf } from "./room";

export interface SessionOptions {
  users: number;
  /** For each user. */
  edits: number;
  undoes: boolean;
  viaServer: boolean;
}

/** What went wrong, in characters or rules: all empty when it went well. */
export interface SessionFaults {
  apart: string;
  lost: string;
  doubled: string;
  returned: string;
  /** Characters that somebody else's undo has removed. */
  taken: string;
  rules: string;
}

export const noFaults: SessionFaults = { apart: "", lost: "", doubled: "", returned: "", taken: "", rules: "" };

const isOfType = (test: (type: string) => boolean) => (node: Node) =>
  Element.isElement(node) && test(String((node as QuantumElement).type));

/** One random edit. `fresh` gives text whose characters occur nowhere else. */
export function editAtRandom(editor: Editor, roll: Dice, fresh: (length: number) => string, undoes = false): string {
  const texts = [...Node.texts(editor)].filter(([, path]) => !Editor.void(editor, { at: path }));
  const chosen = texts[roll(texts.length || 1)];
  if (!chosen) return "nothing";
  const [run, path] = chosen;
  const at = { path, offset: roll(run.text.length + 1) };
  const toStart = { anchor: { path, offset: 0 }, focus: at };
  const block = path[0] as number;

  const type = () => Transforms.insertText(editor, fresh(1 + roll(3)), { at });
  const edits: Record<string, () => unknown> = {
    type,
    typeMore: type,
    typeOn: type,
    erase: () => Transforms.delete(editor, { at, distance: 1 + roll(3), unit: "character", reverse: true }),
    split: () => Transforms.splitNodes(editor, { at, always: true }),
    merge() {
      const isBlock = (node: Node) => Element.isElement(node) && Editor.isBlock(editor, node);
      const [lowest] = Editor.nodes(editor, { at: path, match: isBlock, mode: "lowest" });
      if (lowest) Transforms.delete(editor, { at: Editor.start(editor, lowest[1]), reverse: true });
    },
    list: () => toggleList(editor, path, roll(2) ? "bulleted-list" : "numbered-list"),
    move: () => Transforms.moveNodes(editor, { at: [block], to: [roll(editor.children.length)] }),
    remove: () => editor.children.length > 2 && Transforms.removeNodes(editor, { at: [block] }),
    mark() {
      const mark = { [roll(2) ? "bold" : "PERSON"]: true };
      Transforms.setNodes(editor, mark, { at: toStart, match: Text.isText, split: true });
    },
    link() {
      const isInLink = Editor.above(editor, { at: path, match: isOfType((name) => name === "link") });
      const link = { type: "link", url: "https://a.example", children: [] };
      if (at.offset && !isInLink) Transforms.wrapNodes(editor, link, { at: toStart, split: true });
    },
    snippet: () =>
      Transforms.insertNodes(editor, { ...paragraph("", "editable-void"), ROLE: "user" }, { at: [block + 1] }),
    align: () => Transforms.setNodes(editor, { textAlign: "center" }, { at: [block] }),
    ...(undoes && { undo: () => editor.undo(), undoMore: () => editor.undo(), redo: () => editor.redo() }),
  };
  const names = Object.keys(edits);
  const name = names[roll(names.length)] as string;
  edits[name]?.();
  return name;
}

function toggleList(editor: Editor, path: Path, list: string) {
  const isActive = !!Editor.above(editor, { at: path, match: isOfType((type) => type === list) });
  const place = Editor.pathRef(editor, path);
  const at = () => place.current as Path;
  Transforms.unwrapNodes(editor, { at: path, match: isOfType((type) => type.endsWith("-list")), split: true });
  const match = (node: Node) => Element.isElement(node) && Editor.isBlock(editor, node);
  Transforms.setNodes(editor, { type: isActive ? "paragraph" : "list-item" }, { at: at(), match });
  if (!isActive) {
    const isItem = isOfType((type) => type === "list-item");
    Transforms.wrapNodes(editor, { type: list, children: [] }, { at: at(), match: isItem });
  }
  place.unref();
}

/** How often each character stands in a document. */
function tally(editor: Editor) {
  const counts = new Map<string, number>();
  for (const character of linesOf(editor).join("")) counts.set(character, (counts.get(character) ?? 0) + 1);
  return counts;
}

/** Follows every character from its typing on. No two are equal. */
export function createLedger() {
  const typed = new Map<string, { by: number; deletedBy: Set<number> }>();
  let writer = 0;
  let nextCharacter = 0x4e00;
  let taken = "";

  return {
    fresh(length: number) {
      const text = String.fromCharCode(...Array.from({ length }, () => nextCharacter++));
      for (const character of text) typed.set(character, { by: writer, deletedBy: new Set() });
      return text;
    },

    /** Runs an edit and notes who has deleted what. */
    note(who: number, editor: Editor, edit: () => string) {
      writer = who;
      const before = tally(editor);
      const name = edit();
      const after = tally(editor);
      for (const [character, count] of before) {
        if ((after.get(character) ?? 0) >= count) continue;
        typed.get(character)?.deletedBy.add(who);
        if (name.startsWith("undo") && typed.get(character)?.by !== who) taken += character;
      }
      for (const character of after.keys()) if (!before.has(character)) typed.get(character)?.deletedBy.delete(who);
    },

    faultsIn(editor: Editor) {
      const counts = tally(editor);
      const charactersThat = (isFaulty: (count: number, isDeleted: boolean) => boolean) =>
        [...typed]
          .filter(([character, { deletedBy }]) => isFaulty(counts.get(character) ?? 0, deletedBy.size > 0))
          .map(([character]) => character)
          .join("");
      return {
        lost: charactersThat((count, isDeleted) => !count && !isDeleted),
        doubled: charactersThat((count) => count > 1),
        returned: charactersThat((count, isDeleted) => count > 0 && isDeleted),
        taken,
      };
    },
  };
}

function brokenRules(blocks: readonly QuantumNode[]): string[] {
  const inside = (node: QuantumNode): string[] => {
    if (!node.children) return [];
    const { type, children } = node;
    return [
      ...(type === "link" && textOf(node) === "" ? ["empty link"] : []),
      ...(String(type).endsWith("-list") && children.some((child) => !child.children) ? ["text in a list"] : []),
      ...children.flatMap(inside),
    ];
  };
  const titles = blocks.filter((block, index) => (block.type === "title") !== (index === 0)).map(() => "title");
  return [...titles, ...(blocks.length < 2 ? ["too short"] : []), ...blocks.flatMap(inside)];
}

export function playSession(seed: number, { users, edits, undoes, viaServer }: SessionOptions): SessionFaults {
  const roll = createDice(seed);
  const { editors, docs, settle, deliver } = openRoom(users, roll, viaServer);
  const ledger = createLedger();

  const first = editors[0] as Member;
  const types = ["title", "paragraph", "paragraph", "paragraph", "paragraph"];
  const start = types.map((type) => paragraph(ledger.fresh(8), type));
  first.withoutHistory(() => Editor.withoutNormalizing(first, () => first.insertNodes(start, { at: [0] })));
  settle();

  for (let step = 0; step < edits * users; step++) {
    const who = roll(users);
    const editor = editors[who] as Member;
    ledger.note(who, editor, () => editAtRandom(editor, roll, ledger.fresh, undoes));
    editor.flush();
    for (let count = roll(4) * (1 + roll(users)); count > 0; count--) deliver();
    if (roll(30) === 0) settle();
  }
  settle();

  const shown = new Set(editors.map(({ children }) => JSON.stringify(plain(children))));
  const stored = new Set(docs.map((doc) => JSON.stringify(doc.get("content", Y.XmlText).toJSON())));
  return {
    apart: shown.size > 1 || stored.size > 1 ? "yes" : "",
    ...ledger.faultsIn(first),
    rules: brokenRules(first.children).join(),
  };
}
