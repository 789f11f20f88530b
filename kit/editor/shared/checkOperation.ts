import { Node, type Operation, type Path } from "slate";
import type { QuantumNode } from "../documentValues";
import type { Parent } from "./sharedBlocks";

/**
 * Throws if an operation does not fit the blocks, before anything has changed. The framework would accept some of these
 * operations, and the shared document would be left half-written.
 */
export function checkOperation(tree: Parent, operation: Operation) {
  if (operation.type === "set_selection") return;
  const { path } = operation;
  const check = (isPossible: boolean) => {
    if (!isPossible) throw new Error(`No ${operation.type} is possible at [${path}]`);
  };
  const isIndex = (index: number, end: number) => Number.isInteger(index) && index >= 0 && index <= end;
  const nodeAt = (at: Path) => Node.getIf(tree as never, at) as QuantumNode | undefined;
  const lengthOf = (node: QuantumNode | undefined) => (node?.text ?? node?.children)?.length ?? -1;
  const hasPlaceAt = (at: Path) => {
    const parent = nodeAt(at.slice(0, -1));
    return parent?.children !== undefined && isIndex(at.at(-1) as number, parent.children.length);
  };

  switch (operation.type) {
    case "insert_node":
      return check(hasPlaceAt(path) && isSound(operation.node));
    case "move_node":
      return check(nodeAt(path) !== undefined && hasPlaceAt(operation.newPath));
    case "split_node":
      return check(isIndex(operation.position, lengthOf(nodeAt(path))));
    case "insert_text":
    case "remove_text": {
      const { type, offset, text } = operation;
      const end = (nodeAt(path)?.text?.length ?? -1) - (type === "remove_text" ? text.length : 0);
      return check(typeof text === "string" && isIndex(offset, end));
    }
    default:
      check(path.length > 0 && nodeAt(path) !== undefined);
  }
}

/** Whether it is text, or an element with sound nodes inside. */
export function isSound(node: unknown): boolean {
  if (typeof node !== "object" || node === null) return false;
  const { text, children } = node as Partial<QuantumNode>;
  return Array.isArray(children)
    ? text === undefined && children.every(isSound)
    : typeof text === "string" && children === undefined;
}
