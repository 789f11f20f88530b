import { Node, type Path, Text } from "slate";
import type * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { isEqual, type Piece, type Properties, piecesOf } from "./sharedText";

/** An element, or the editor itself. */
export interface Parent {
  children: QuantumNode[];
}

export const parentAt = (tree: Parent, path: Path) => Node.get(tree as never, path) as Parent;

export const propertiesOfNode = ({ children: _children, text: _text, ...properties }: QuantumNode): Properties =>
  properties;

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

type OnMade = (element: QuantumElement, shared: Y.XmlText) => void;

/** The nodes that a shared text holds. `onMade` is told which element stands for which shared text. */
export const nodesOf = (shared: Y.XmlText, onMade?: OnMade): QuantumNode[] =>
  runsAndElementsOf(shared).map((piece) => nodeOf(piece, onMade));

export function nodeOf({ element: shared, properties, text }: Piece, onMade?: OnMade): QuantumNode {
  if (!shared) return { ...properties, text };
  const children = nodesOf(shared, onMade);
  const element = { ...shared.getAttributes(), children: children.length ? children : [{ text: "" }] };
  onMade?.(element, shared);
  return element;
}

/** Neighbouring text with equal marks is one run, as the editor holds it. */
export function runsAndElementsOf(shared: Y.XmlText): Piece[] {
  const joined: Piece[] = [];
  for (const piece of piecesOf(shared)) {
    const last = joined.at(-1);
    if (last && !piece.element && !last.element && isEqual(last.properties, piece.properties)) {
      joined[joined.length - 1] = { ...last, text: last.text + piece.text };
    } else {
      joined.push(piece);
    }
  }
  return joined;
}
