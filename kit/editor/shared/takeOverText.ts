import { type Editor, type Operation, type Path, Text } from "slate";
import type * as Y from "yjs";
import type { QuantumElement, QuantumNode, QuantumRun } from "../documentValues";
import type { BlockLinks } from "./blockLinks";
import {
  differenceBetween,
  fieldsOf,
  nodeOf,
  type Parent,
  parentAt,
  propertiesOfNode,
  runsAndElementsOf,
} from "./sharedBlocks";
import { isEqual } from "./sharedText";

/**
 * Makes the element that stands for a shared text equal to it, by the smallest operations: what has not changed keeps
 * its identity and is not drawn again.
 */
export function takeOverText(editor: Editor, links: BlockLinks, shared: Y.XmlText) {
  const path = links.pathOf(editor, shared);
  if (!path) return;
  if (path.length) takeOverProperties(editor, path, shared);
  takeOverChildren(editor, links, path, shared);
  links.linkUpwards(editor, path, shared);
}

function takeOverProperties(editor: Editor, path: Path, shared: Y.XmlText) {
  const held = propertiesOfNode(parentAt(editor, path) as QuantumElement);
  const newProperties = differenceBetween(held, fieldsOf(shared));
  const names = Object.keys(newProperties);
  if (!names.length) return;
  const properties = Object.fromEntries(names.filter((name) => name in held).map((name) => [name, held[name]]));
  editor.apply({ type: "set_node", path, properties, newProperties });
}

function takeOverChildren(editor: Editor, links: BlockLinks, path: Path, shared: Y.XmlText) {
  const reading = { depth: path.length, onMade: links.remember, isShown: links.isShown };
  const wanted = runsAndElementsOf(shared, reading);
  const children = () => (parentAt(editor, path) as Parent).children;
  const ahead = new Set(wanted.map(({ element }) => element));
  const kept = new Set(children().map(links.sharedOf));
  let index = 0;

  const removeNext = () =>
    editor.apply({ type: "remove_node", path: [...path, index], node: children()[index] as QuantumNode });

  for (const piece of wanted) {
    const { element } = piece;
    const fits = (node: QuantumNode) =>
      element
        ? links.sharedOf(node) === element
        : Text.isText(node) && isEqual(propertiesOfNode(node), piece.properties);
    const isHere = element && kept.has(element);
    for (let next = children()[index]; next && !fits(next); next = children()[index]) {
      // The editor puts empty runs around inline elements.
      if (Text.isText(next) && next.text === "") index++;
      else if (isHere || Text.isText(next) || !ahead.has(links.sharedOf(next))) removeNext();
      else break;
    }
    ahead.delete(element);

    const at = [...path, index];
    const node = children()[index];
    if (!node || !fits(node)) editor.apply({ type: "insert_node", path: at, node: nodeOf(piece, reading) });
    else if (!element) for (const operation of textChange(at, node as QuantumRun, piece.text)) editor.apply(operation);
    index++;
  }
  while (children()[index]) removeNext();
}

function textChange(path: Path, { text: held }: QuantumRun, wanted: string): Operation[] {
  const shorter = Math.min(held.length, wanted.length);
  let start = 0;
  while (start < shorter && held[start] === wanted[start]) start++;
  let end = 0;
  while (end < shorter - start && held.at(-1 - end) === wanted.at(-1 - end)) end++;
  const removed = held.slice(start, held.length - end);
  const added = wanted.slice(start, wanted.length - end);
  return [
    ...(removed ? [{ type: "remove_text", path, offset: start, text: removed } as const] : []),
    ...(added ? [{ type: "insert_text", path, offset: start, text: added } as const] : []),
  ];
}
