import { Element, Node, type Operation, Path } from "slate";
import type * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../documentValues";
import type { BlockLinks } from "./blockLinks";
import type { EditHistory } from "./editHistory";
import { differenceBetween, lengthBefore, lengthOfNode, type Parent, parentAt, propertiesOfNode } from "./sharedBlocks";

/** Writes one operation of the editor into the shared text, with the tree before and after it. */
export function createOperationWriter(links: BlockLinks, edits: EditHistory<never>) {
  function insertElement(parent: Y.XmlText, index: number, element: QuantumElement) {
    const shared = edits.insertElement(parent, index, propertiesOfNode(element));
    links.remember(element, shared);
    let at = 0;
    for (const child of element.children) {
      insertNode(shared, at, child);
      at += lengthOfNode(child);
    }
  }

  function insertNode(parent: Y.XmlText, index: number, node: QuantumNode) {
    if (Element.isElement(node)) insertElement(parent, index, node);
    else if (node.text) edits.insertText(parent, index, node.text as string, propertiesOfNode(node));
  }

  /** Gives a part of a run other marks. */
  function formatRun(parent: Y.XmlText, index: number, length: number, from: QuantumNode, to: object) {
    const difference = differenceBetween(propertiesOfNode(from), to as Record<string, unknown>);
    if (length && Object.keys(difference).length) edits.formatText(parent, index, length, difference);
  }

  return function writeOperation(operation: Operation, before: Parent, after: Parent) {
    if (operation.type === "set_selection") return;
    const { path } = operation;
    const parentPath = Path.parent(path);
    const childIndex = path.at(-1) as number;
    const parent = parentAt(before, parentPath);
    const sharedParent = links.sharedAt(before, parentPath);
    const index = lengthBefore(parent, childIndex);
    const node = parent.children[childIndex] as QuantumNode;
    const shared = node && links.sharedOf(node);

    switch (operation.type) {
      case "insert_text":
        if (operation.text) {
          edits.insertText(sharedParent, index + operation.offset, operation.text, propertiesOfNode(node));
        }
        break;

      case "remove_text":
        if (operation.text) edits.removeText(sharedParent, index + operation.offset, operation.text.length);
        break;

      case "insert_node":
        insertNode(sharedParent, index, operation.node as QuantumNode);
        break;

      case "remove_node":
        if (shared) edits.removeElement(sharedParent, index, shared);
        else if (lengthOfNode(node)) edits.removeText(sharedParent, index, lengthOfNode(node));
        break;

      case "set_node": {
        const properties = propertiesOfNode(Node.get(after as never, path) as QuantumNode);
        if (!shared) {
          formatRun(sharedParent, index, lengthOfNode(node), node, properties);
          break;
        }
        edits.setProperties(shared, differenceBetween(propertiesOfNode(node), properties));
        return links.linkUpwards(after, path, shared);
      }

      case "split_node": {
        if (!shared) {
          const length = lengthOfNode(node) - operation.position;
          formatRun(sharedParent, index + operation.position, length, node, operation.properties);
          break;
        }
        const fresh = edits.insertElement(sharedParent, index + 1, { ...operation.properties }, shared);
        const start = lengthBefore(node as QuantumElement, operation.position);
        edits.move(shared, start, shared.length - start, [fresh, 0]);
        links.linkUpwards(after, path, shared);
        links.linkUpwards(after, Path.next(path), fresh);
        return links.linkInside(parentAt(after, Path.next(path)), fresh);
      }

      case "merge_node": {
        const previous = parent.children[childIndex - 1] as QuantumNode;
        if (!shared) {
          formatRun(sharedParent, index, lengthOfNode(node), node, propertiesOfNode(previous));
          break;
        }
        const target = links.sharedOf(previous) as Y.XmlText;
        edits.move(shared, 0, shared.length, [target, target.length]);
        edits.removeElement(sharedParent, index, shared);
        links.linkUpwards(after, Path.previous(path), target);
        return links.linkInside(parentAt(after, Path.previous(path)), target);
      }

      case "move_node": {
        const newPath = Path.transform(path, operation) as Path;
        const target = links.sharedAt(before, Path.parent(operation.newPath));
        const newParent = parentAt(after, Path.parent(newPath));
        const newIndex = lengthBefore(newParent, newPath.at(-1) as number);
        edits.move(sharedParent, index, lengthOfNode(node), [target, newIndex]);
        links.linkUpwards(after, Path.transform(parentPath, operation) as Path, sharedParent);
        links.linkUpwards(after, Path.parent(newPath), target);
        return links.linkInside(newParent, target);
      }
    }
    links.linkUpwards(after, parentPath, sharedParent);
  };
}
