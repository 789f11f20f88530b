/*
 * Checks how folders and documents become the rows of the tree, and how a typed name becomes a
 * stored title. The documents pass through both buildKnowledgeTree and the tree control's
 * buildTree, so the cases cover the parents as well as the names.
 */
import type { TreeviewItem } from "@page/controls/tree/TreeviewItem";
import { buildTree } from "@page/controls/tree/treeItems";
import type { Folders } from "@page/data/model/knowledge";
import type { KnowledgeDocument } from "@page/state/AppState";
import { expect, it } from "vitest";
import { buildKnowledgeTree, titleToStore } from "./knowledgeTree";

/**
 * The second folder lies in the first and has no name, so that "No title" can be expected for it.
 */
const folders = [
  { id: "f", name: "Contracts", parent: "root", workspaceID: "w" },
  { id: "nameless", parent: "f", workspaceID: "w" },
] as Folders[];

const stored = (name: string) => `s3://files/imported_doc_files/w/${name}`;

/** The tree as lines of "parent > name". */
function shown(documents: KnowledgeDocument[]) {
  const lines: string[] = [];
  // Walks down the tree and hands each item's name to its children. Only the direct parent appears
  // in a line.
  const read = (items: TreeviewItem[], parent: string) => {
    for (const { name, children = [], droppable } of items) {
      // Folders give no line of their own, so an empty folder leaves no trace in the result.
      if (!droppable) lines.push(`${parent} > ${name}`);
      read(children, name);
    }
  };
  read(buildTree(buildKnowledgeTree(folders, documents)), "");
  return lines;
}

// A document in a deleted folder keeps its unknown parent and isn't moved to a root folder, hence
// the empty list. A title "terms.pdf" is cut to "terms" before ".pdf" is added, so the ending
// doesn't appear twice.
it.each<[string, KnowledgeDocument, string[]]>([
  ["in its folder", { id: 1, folderid: "f", title: "Terms" }, ["Contracts > Terms"]],
  ["without a folder", { id: 1, title: "" }, ["📕 General content > No title"]],
  ["in a deleted folder", { id: 1, folderid: "gone", title: "Terms" }, []],
  [
    "from a file",
    { id: 1, folderid: "nameless", title: "terms", external_path: stored("1.pdf") },
    ["No title > terms.pdf"],
  ],
  [
    "from a file whose extension was stored with the title",
    { id: 1, folderid: "f", title: "terms.pdf", external_path: stored("1.pdf") },
    ["Contracts > terms.pdf"],
  ],
  [
    "from a file without an extension",
    { id: 1, folderid: "f", title: "readme", external_path: stored("1.") },
    ["Contracts > readme"],
  ],
  [
    "from a crawled page",
    {
      id: 1,
      folderid: null,
      type: "readComprehensionUrl",
      title: "https://x.example/about",
      external_path: "https://x.example/about",
    },
    ["🌐 Domains pages > https://x.example/about"],
  ],
])("shows a document %s", (_, document, lines) => {
  expect(shown([document])).toEqual(lines);
});

// The ending comes from the path, not from the name. "Report.PDF" loses four characters because
// ".pdf" is compared without regard to case. With no path there is no ending to remove, so
// "report.pdf" stays whole.
it.each([
  ["report.pdf", stored("1.pdf"), "report"],
  ["Report.PDF", stored("1.pdf"), "Report"],
  ["report", stored("1.pdf"), "report"],
  ["report.pdf", null, "report.pdf"],
  ["https://x.example/a.html", "https://x.example/a.html", "https://x.example/a.html"],
])('stores the name "%s" of the file %s as "%s"', (name, path, title) => {
  expect(titleToStore(name, path)).toBe(title);
});
