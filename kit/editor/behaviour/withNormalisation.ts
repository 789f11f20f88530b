import { Editor, Element, Node, type NodeEntry, type Path, Text, Transforms } from "slate";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { QuantumConfig } from "../library/QuantumConfig";
import type { CurrentOptions } from "./EditorOptions";
import { isObject } from "./objects";

type NormalizeOptions = Parameters<Editor["normalizeNode"]>[1];

const isList = (node: Node) => Element.isElement(node) && QuantumConfig.LIST_TYPES.includes(node.type ?? "");

/** Keeps every document in the form that all readers of documents rely on. */
export function withNormalisation(editor: Editor, options: CurrentOptions) {
  const { normalizeNode } = editor;
  const isRootInOrder = rootCheck(editor, options);

  editor.normalizeNode = (entry: NodeEntry, normalizeOptions: NormalizeOptions) => {
    // A shared document whose content has not arrived yet.
    if (editor.children.length === 0) return;
    const [node, path] = entry;
    if (path.length === 0) {
      if (isRootInOrder()) return;
      if (options().isSingleLine && joinSelectedBlock(editor)) return;
      if (options().forceTitle && putTitleFirst(editor)) return;
    }
    if (removeEmptyLink(editor, node, path) || makeParts(editor, node, path)) return;
    // Text that two people's edits have left between blocks gets a block of its own.
    const fallbackElement = () => ({ type: "paragraph", children: [] });
    normalizeNode(entry, { ...normalizeOptions, fallbackElement });
  };
}

/** Each key press asks for the whole document, so only blocks that have changed since are looked at. */
function rootCheck(editor: Editor, options: CurrentOptions) {
  let checkedBlocks: readonly Node[] = [];
  let wasTitleForced: boolean | undefined;

  return () => {
    const { forceTitle, isSingleLine } = options();
    const { children } = editor;
    if (forceTitle !== wasTitleForced) checkedBlocks = [];
    wasTitleForced = forceTitle;
    const isInOrder =
      (!forceTitle || children.length > 1) &&
      (!isSingleLine || children.length === 1) &&
      children.every(
        (block, index) =>
          // Only a block at the same index counts as checked, because a title may have moved.
          (block === checkedBlocks[index] && index > 0) ||
          (Element.isElement(block) && !editor.isInline(block) && !(forceTitle && isMisplaced(block, index))),
      );
    if (isInOrder) checkedBlocks = children;
    return isInOrder;
  };
}

const isMisplaced = (block: Node, index: number) =>
  Element.isElement(block) && (block.type === "title") !== (index === 0);

function joinSelectedBlock(editor: Editor): boolean {
  const index = editor.selection?.focus.path[0];
  if (!index || editor.children.length < 2) return false;
  Transforms.mergeNodes(editor, { at: [index] });
  return true;
}

function putTitleFirst(editor: Editor): boolean {
  const { children } = editor;
  const first = children[0] as QuantumElement;
  // A list has room for the title and for what follows.
  if (children.length === 1 && !isList(first)) {
    Transforms.insertNodes(editor, { type: "paragraph", children: [{ text: "" }] }, { at: [1] });
    return true;
  }
  const index = children.findIndex(isMisplaced);
  if (index > 0) Transforms.setNodes(editor, { type: "paragraph" }, { at: [index] });
  else if (index === 0) makeTitle(editor, first);
  return index >= 0;
}

/** Of a list, the first entry becomes the title. Something other than text stays as it is, below a new title. */
function makeTitle(editor: Editor, first: QuantumElement) {
  if (isList(first)) Transforms.liftNodes(editor, { at: [0, 0] });
  else if (isObject(first) || Editor.hasBlocks(editor, first)) {
    Transforms.insertNodes(editor, { type: "title", children: [{ text: "" }] }, { at: [0] });
  } else Transforms.setNodes(editor, { type: "title" }, { at: [0] });
}

function removeEmptyLink(editor: Editor, node: Node, path: Path): boolean {
  if (Text.isText(node)) {
    if (node.type !== "link" || node.text !== "") return false;
    Transforms.unsetNodes(editor, ["type", "url"], { at: path });
    return true;
  }
  if (!Element.isElement(node) || node.type !== "link" || Node.string(node) !== "") return false;
  Transforms.removeNodes(editor, { at: path });
  return true;
}

/** Of what lists and tables consist. */
const partTypes = new Map([
  ["numbered-list", "list-item"],
  ["bulleted-list", "list-item"],
  ["table", "table-row"],
  ["table-row", "table-cell"],
]);

/**
 * Blocks that were pasted into a list or a table, and text that two people's edits have left there, become parts of it.
 * The framework would take the whole list for a text.
 */
function makeParts(editor: Editor, node: Node, path: Path): boolean {
  const type = Element.isElement(node) && partTypes.get(node.type ?? "");
  if (!type) return false;
  const isForeign = (child: QuantumNode) =>
    !child.children || editor.isInline(child) || (child.type !== type && !isObject(child));
  const index = node.children.findIndex(isForeign);
  const child = node.children[index];
  if (!child) return false;
  const at = [...path, index];
  if (child.children && !editor.isInline(child)) {
    if (isList(child)) Transforms.unwrapNodes(editor, { at });
    else Transforms.setNodes(editor, { type }, { at });
  } else if (Node.string(child) === "" && node.children.length > 1) Transforms.removeNodes(editor, { at });
  else Transforms.wrapNodes(editor, { type, children: [] }, { at });
  return true;
}
