import { Node, type Path, Text } from "slate";
import type * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { readableMarks, readableProperties } from "./readableFields";
import { isEqual, type Piece, type Properties, piecesOf, propertiesOf } from "./sharedText";

/** An element, or the editor itself. */
export interface Parent {
  children: QuantumNode[];
}

export const parentAt = (tree: Parent, path: Path) => Node.get(tree as never, path) as Parent;

export const propertiesOfNode = ({ children: _children, text: _text, ...properties }: QuantumNode): Properties =>
  properties;

/** No real text is nested deeper, and a page can't draw thousands of levels. Deeper elements are left out. */
export const deepestLevel = 40;

/** A copy of a node as everybody will read it at a level. Blocks that would be too deep are replaced by their lines. */
export function readableCopyOf(node: QuantumNode, level: number): QuantumNode {
  if (!node.children) return { ...readableMarks(propertiesOfNode(node)), text: node.text };
  const children = level === deepestLevel - 1 ? node.children.flatMap(linesOf) : node.children;
  return {
    ...readableProperties(propertiesOfNode(node)),
    children: children.map((child) => readableCopyOf(child, level + 1)),
  };
}

const linesOf = (node: QuantumNode): QuantumNode[] =>
  node.children?.length && node.children.every(({ children }) => children) ? node.children.flatMap(linesOf) : [node];

/** How much of its parent's shared text a node takes. */
export const lengthOfNode = (node: QuantumNode) => (Text.isText(node) ? node.text.length : 1);

export function lengthBefore({ children }: Parent, index: number) {
  let length = 0;
  for (let i = 0; i < index; i++) length += lengthOfNode(children[i] as QuantumNode);
  return length;
}

/** What must be set, or set to null, to turn one record of properties into another. */
export function differenceBetween(from: Properties, to: Properties): Properties {
  const difference: Properties = {};
  for (const name of Object.keys(from)) if (!(name in to)) difference[name] = null;
  for (const [name, value] of Object.entries(to)) if (!isEqual(from[name], value)) difference[name] = value;
  return difference;
}

interface Reading {
  /** How many elements are around the one that is read. */
  depth: number;
  /** Is told which element stands for which shared text. */
  onMade(element: QuantumElement, shared: Y.XmlText): void;
}

export const nodesOf = (shared: Y.XmlText, reading: Reading): QuantumNode[] =>
  runsAndElementsOf(shared, reading).map((piece) => nodeOf(piece, reading));

export function nodeOf({ element: shared, properties, text }: Piece, { depth, onMade }: Reading): QuantumNode {
  if (!shared) return { ...properties, text };
  const children = nodesOf(shared, { depth: depth + 1, onMade });
  const element = { ...blockFieldsOf(shared), children: children.length ? children : [{ text: "" }] };
  onMade(element, shared);
  return element;
}

export const blockFieldsOf = (shared: Y.XmlText) => readableProperties(propertiesOf(shared));

/** What an editor can show of a shared text. Neighbouring text with equal marks is one run, as the editor holds it. */
export function runsAndElementsOf(shared: Y.XmlText, { depth }: Reading): Piece[] {
  const joined: Piece[] = [];
  for (const piece of piecesOf(shared)) {
    const { element, foreign } = piece;
    if (foreign || (element && depth >= deepestLevel)) continue;
    const properties = readableMarks(piece.properties);
    const last = joined.at(-1);
    if (last && !element && !last.element && isEqual(last.properties, properties)) last.text += piece.text;
    else joined.push({ ...piece, properties });
  }
  return joined;
}
