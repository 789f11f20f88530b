import { createQuantumEditor } from "@kit/editor/behaviour/createQuantumEditor";
import type { QuantumDocument, QuantumNode } from "@kit/editor/documentValues";
import { describe, expect, it, vi } from "vitest";
import { applyAllCanvasOperations, applyCanvasOperations } from "./applyCanvasOperations";
import type { CanvasItem, CanvasOperation, CanvasOperationsPayload } from "./CanvasOperations";

const paragraph = (...runs: string[]) => ({ type: "paragraph", children: runs.map((text) => ({ text })) });

function open(...lines: string[]) {
  const editor = createQuantumEditor({});
  editor.children = lines.map((line) => paragraph(line)) as QuantumDocument;
  return editor;
}
const textOf = (node: QuantumNode): string => (node.children ? node.children.map(textOf).join("") : node.text);
const linesOf = ({ children }: { children: unknown[] }) => (children as QuantumDocument).map(textOf);

/** Each writes its own letter behind the others. */
const write = (changesetId: string | undefined, text: string): CanvasItem => ({
  changesetId,
  operation: { type: "insert_text", path: [0, 0], offset: 99, text },
});
const edit = (text: string) => ({ type: "insert_text", path: [0, 0], offset: 99, text });

describe("changesets", () => {
  const list = [write("1", "a"), write("1", "b"), write("2", "c"), write("3", "d")];
  const map = { "10": [edit("b")], "9": [edit("a")], a: [edit("c")], empty: null as never };

  it.each([
    { payload: { operations: list }, last: null, text: "abcd", result: { lastChangesetID: "3", appliedCount: 4 } },
    { payload: { operations: list }, last: "1", text: "cd", result: { lastChangesetID: "3", appliedCount: 2 } },
    { payload: { operations: list }, last: "3", text: "", result: { lastChangesetID: "3" } },
    { payload: { operations: list }, last: "gone", text: "abcd", result: { lastChangesetID: "3", appliedCount: 4 } },
    {
      payload: { operations: list, currentChangeSetID: "9" },
      last: "2",
      text: "d",
      result: { lastChangesetID: "9", appliedCount: 1 },
    },
    { payload: { operations: [], operationsByID: map }, last: "1", text: "", result: { lastChangesetID: "1" } },
    {
      payload: { operationsByID: map },
      last: null,
      text: "abc",
      result: { lastChangesetID: "empty", appliedCount: 3 },
    },
    { payload: { operationsByID: map }, last: "9", text: "bc", result: { lastChangesetID: "empty", appliedCount: 2 } },
    { payload: { operationsByID: map }, last: "empty", text: "", result: { lastChangesetID: "empty" } },
    { payload: { operationsByID: {} }, last: "1", text: "", result: { success: false, lastChangesetID: "1" } },
    { payload: {}, last: null, text: "", result: { success: false, lastChangesetID: null } },
    { payload: null, last: "1", text: "", result: { success: false, lastChangesetID: "1" } },
  ] as { payload: CanvasOperationsPayload | null; last: string | null; text: string; result: object }[])(
    "after $last write '$text' and report $result",
    ({ payload, last, text, result }) => {
      const editor = open("");
      expect(applyCanvasOperations(editor, payload, last)).toEqual({ success: true, ...result });
      expect(linesOf(editor)).toEqual([text]);
    },
  );

  it("can be applied by name", () => {
    const editor = open("");
    expect(applyAllCanvasOperations(editor, { operationsByID: map }, ["a", "9", "nowhere"])).toBe(true);
    expect(linesOf(editor)).toEqual(["ca"]);
    expect(applyAllCanvasOperations(editor, { operations: list })).toBe(false);
  });
});

describe("edits", () => {
  const select = { anchor: { path: [1, 0], offset: 1 }, focus: { path: [1, 0], offset: 1 } };

  it.each<{ operation: CanvasOperation; lines: string[] }>([
    { operation: { type: "insert_text", text: "!" }, lines: ["one", "t!wo"] },
    { operation: { type: "remove_text", path: [0, 0], offset: 1, text: "ne" }, lines: ["o", "two"] },
    { operation: { type: "remove_text", path: [0, 0] }, lines: ["one", "two"] },
    { operation: { type: "remove_text" }, lines: ["one", "to"] },
    { operation: { type: "remove_text", text: "wo" }, lines: ["one", "t"] },
    { operation: { type: "insert_node", path: [1], node: paragraph("new") }, lines: ["one", "new", "two"] },
    {
      operation: { type: "insert_node", path: [2], node: [paragraph("a"), paragraph("b")] },
      lines: ["one", "two", "a", "b"],
    },
    { operation: { type: "remove_node", path: [0] }, lines: ["two"] },
    { operation: { type: "remove_node" }, lines: ["one", "two"] },
    { operation: { type: "split_node", path: [0, 0], position: 1 }, lines: ["o", "ne", "two"] },
    { operation: { type: "split_node" }, lines: ["one", "t", "wo"] },
    { operation: { type: "merge_node", path: [1] }, lines: ["onetwo"] },
  ])("$operation", ({ operation, lines }) => {
    const editor = open("one", "two");
    editor.selection = select;
    applyCanvasOperations(editor, { operations: [operation] });
    expect(linesOf(editor)).toEqual(lines);
  });

  it.each<{ operation: CanvasOperation; lines: string[] }>([
    { operation: { type: "insert_text", path: [0, 0], offset: 1, text: "!" }, lines: ["😀!no"] },
    { operation: { type: "remove_text", path: [0, 0], offset: 0, text: "x" }, lines: ["no"] },
    { operation: { type: "remove_text", path: [0, 0], offset: 1, text: "x" }, lines: ["😀no"] },
    { operation: { type: "remove_text", text: "😀" }, lines: ["no"] },
    { operation: { type: "split_node", path: [0, 0], position: 1 }, lines: ["😀", "no"] },
  ])("leave no half of an emoji: $operation", ({ operation, lines }) => {
    const editor = open("😀no");
    editor.select({ path: [0, 0], offset: 0 });
    applyCanvasOperations(editor, { operations: [operation] });
    expect(linesOf(editor)).toEqual(lines);
  });

  it("set properties", () => {
    const editor = open("one");
    const operation = { type: "set_node", path: [0], properties: { type: "heading-one" } };
    applyCanvasOperations(editor, { operations: [operation] });
    expect(editor.children).toMatchObject([{ type: "heading-one" }]);
  });

  it("that are not possible keep none of the others from happening", () => {
    const [error, warn] = (["error", "warn"] as const).map((level) => vi.spyOn(console, level).mockReturnValue());
    const editor = open("one");
    const operations = [
      { type: "insert_text", path: [7, 0], text: "x" },
      { type: "constructor", path: [0] },
      null as never,
      { type: "insert_text", path: [0, 0], text: "No" },
    ];
    expect(applyCanvasOperations(editor, { operations })).toMatchObject({ success: true, appliedCount: 3 });
    expect(linesOf(editor)).toEqual(["Noone"]);
    expect(error?.mock.calls.map(([text]) => text)).toEqual(["Error inserting text:"]);
    expect(warn?.mock.calls).toEqual([["Unknown operation type:", "constructor"]]);
  });
});
