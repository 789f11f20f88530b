import { describe, expect, it } from "vitest";
import type { TreeviewItem } from "./TreeviewItem";
import { addChildById, buildTree, findNodeById, removeById, sortTree, updateNodeById } from "./treeItems";

/** Writes a tree as text: in "a(b(c) d)" each item is followed by its children. */
const outline = (items: TreeviewItem[] = []): string =>
  items.map(({ id, children }) => `${id}${children?.length ? `(${outline(children)})` : ""}`).join(" ");

const tree = (): TreeviewItem[] => [
  { id: "a", name: "a", children: [{ id: "b", name: "b", children: [{ id: "c", name: "c" }] }] },
  { id: 4, name: "d" },
];

describe("building from a flat list", () => {
  const items = (): TreeviewItem[] => [
    { id: "leaf", parent: "folder", name: "b" },
    { id: "folder", parent: "root", name: "z", droppable: true },
    { id: "top", parent: "", name: "a" },
    { id: 7, parent: 8, name: "numbered" },
    { id: "8", name: "c", droppable: true },
    { id: "lost", parent: "gone", name: "x" },
    { id: "below lost", parent: "lost", name: "y" },
    { id: "tenth", name: "Chapter 10" },
    { id: "second", name: "chapter 2" },
  ];

  it("finds parents whatever the order and the kind of their ids, and leaves out what has none", () => {
    expect(outline(buildTree(items()))).toBe("folder(leaf) top 8(7) tenth second");
  });

  it("puts groups first, each level by name, numbers as people count", () => {
    expect(outline(sortTree(buildTree(items())))).toBe("8(7) folder(leaf) top second tenth");
  });
});

it.each([
  {
    what: "replaces an item with its children",
    changed: updateNodeById("b", tree(), { id: "n", name: "n" }),
    is: "a(n) 4",
  },
  { what: "adds under a leaf", changed: addChildById("c", tree(), { id: "n", name: "n" }), is: "a(b(c(n))) 4" },
  {
    what: "adds after the other children",
    changed: addChildById("a", tree(), { id: "n", name: "n" }),
    is: "a(b(c) n) 4",
  },
  { what: "removes an item with its subtree", changed: removeById("b", tree()), is: "a 4" },
  { what: "removes by the text of a number", changed: removeById("4", tree()), is: "a(b(c))" },
  { what: "removes nothing that is not there", changed: removeById("x", tree()), is: "a(b(c)) 4" },
  { what: "finds a copy without its children", changed: findNodeById("b", tree()), is: "b" },
  { what: "finds nothing that is not there", changed: findNodeById("x", tree()), is: "" },
])("$what", ({ changed, is }) => {
  expect(outline(changed)).toBe(is);
});

it("changes no list that it was given", () => {
  const given = tree();
  for (const change of [
    removeById,
    (id: string, items: TreeviewItem[]) => addChildById(id, items, { id: 1, name: "" }),
  ]) {
    change("b", given);
  }
  expect(given).toEqual(tree());
});
