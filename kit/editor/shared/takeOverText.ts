import { type Editor, type Operation, type Path, Text } from "slate";
import type * as Y from "yjs";
import type { QuantumElement, QuantumNode, QuantumRun } from "../documentValues";
import type { BlockLinks } from "./blockLinks";
import {
  blockFieldsOf,
  differenceBetween,
  nodeOf,
  type Parent,
  parentAt,
  propertiesOfNode,
  runsAndElementsOf,
} from "./sharedBlocks";
import { isEqual, type Piece } from "./sharedText";
import { changeBetween } from "./textChange";

/**
 * Makes the editor's element for a shared text equal to this text. The operations are as small as possible: what has
 * not changed stays the same object and is not drawn again.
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
  const newProperties = differenceBetween(held, blockFieldsOf(shared));
  const names = Object.keys(newProperties);
  if (!names.length) return;
  const properties = Object.fromEntries(names.filter((name) => name in held).map((name) => [name, held[name]]));
  editor.apply({ type: "set_node", path, properties, newProperties });
}

function takeOverChildren(editor: Editor, links: BlockLinks, path: Path, shared: Y.XmlText) {
  const reading = { depth: path.length, onMade: links.remember };
  const wanted = runsAndElementsOf(shared, reading);
  const children = () => (parentAt(editor, path) as Parent).children;
  const ahead = new Set(wanted.map(({ element }) => element));
  const kept = new Set(children().map(links.sharedOf));
  const fits = (node: QuantumNode, { element, properties }: Piece) =>
    element ? links.sharedOf(node) === element : Text.isText(node) && isEqual(propertiesOfNode(node), properties);
  let index = 0;
  /** The number of nodes at the end that are right already. */
  let done = 0;
  for (const piece of wanted.toReversed()) {
    const node = children().at(-1 - done);
    if (!node || !fits(node, piece) || (!piece.element && node.text !== piece.text)) break;
    done++;
  }

  const nextNode = () => (index < children().length - done ? children()[index] : undefined);
  const removeNext = () =>
    editor.apply({ type: "remove_node", path: [...path, index], node: children()[index] as QuantumNode });

  for (const piece of wanted.slice(0, wanted.length - done)) {
    const { element } = piece;
    const isHere = element && kept.has(element);
    for (let next = nextNode(); next && !fits(next, piece); next = nextNode()) {
      // The editor puts empty runs around inline elements, which the shared text does not have.
      if (Text.isText(next) && next.text === "") index++;
      else if (isHere || Text.isText(next) || !ahead.has(links.sharedOf(next))) removeNext();
      else break;
    }
    ahead.delete(element);

    const at = [...path, index];
    const node = nextNode();
    if (!node || !fits(node, piece)) editor.apply({ type: "insert_node", path: at, node: nodeOf(piece, reading) });
    else if (!element) for (const operation of textChange(at, node as QuantumRun, piece.text)) editor.apply(operation);
    index++;
  }
  while (nextNode()) removeNext();
}

function textChange(path: Path, { text }: QuantumRun, wanted: string): Operation[] {
  const { start, end, added } = changeBetween(text, wanted);
  return [
    ...(end > start ? [{ type: "remove_text", path, offset: start, text: text.slice(start, end) } as const] : []),
    ...(added ? [{ type: "insert_text", path, offset: start, text: added } as const] : []),
  ];
}
