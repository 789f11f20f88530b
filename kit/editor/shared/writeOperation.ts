import { Element, Node, type Operation, Path } from "slate";
import type * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../documentValues";
import type { BlockLinks } from "./blockLinks";
import type { EditHistory } from "./editHistory";
import { differenceBetween, lengthBefore, lengthOfNode, type Parent, parentAt, propertiesOfNode } from "./sharedBlocks";

/** Makes the function that writes an operation of the editor into the shared text. */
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

  return function writeOperation(operation: Operation, before: Parent, after: Parent) {
    if (operation.type === "set_selection") return;
    const { path } = operation;
    const parentPath = Path.parent(path);
    const childIndex = path.at(-1) as number;
    const parent = parentAt(before, parentPath);
    const sharedParent = links.sharedAt(before, parentPath);
    const shownIndex = lengthBefore(parent, childIndex);
    const node = parent.children[childIndex] as QuantumNode;
    const shared = node && links.sharedOf(node);
    const ownLength = () => lengthOfNode(node);
    const stretches = (offset: number, length: number) => links.stretchesIn(sharedParent, shownIndex + offset, length);
    const indexOfElement = () => stretches(0, 1)[0]?.[0] as number;

    function removeText(offset: number, length: number) {
      for (const [index, size] of stretches(offset, length).reverse()) edits.removeText(sharedParent, index, size);
    }
    /** Gives the run other marks, from an offset on. */
    function formatRun(offset: number, marks: object) {
      const difference = differenceBetween(propertiesOfNode(node), marks as Record<string, unknown>);
      if (!Object.keys(difference).length) return;
      for (const [index, size] of stretches(offset, ownLength() - offset)) {
        edits.formatText(sharedParent, index, size, difference);
      }
    }

    switch (operation.type) {
      case "insert_text":
        if (operation.text) {
          const index = links.indexIn(sharedParent, shownIndex + operation.offset);
          edits.insertText(sharedParent, index, operation.text, propertiesOfNode(node));
        }
        break;

      case "remove_text":
        removeText(operation.offset, operation.text.length);
        break;

      case "insert_node":
        insertNode(sharedParent, links.indexIn(sharedParent, shownIndex), operation.node as QuantumNode);
        break;

      case "remove_node":
        if (shared) edits.removeElement(sharedParent, indexOfElement(), shared);
        else removeText(0, ownLength());
        break;

      case "set_node": {
        const properties = propertiesOfNode(Node.get(after as never, path) as QuantumNode);
        if (!shared) {
          formatRun(0, properties);
          break;
        }
        edits.setProperties(shared, differenceBetween(propertiesOfNode(node), properties));
        return links.linkUpwards(after, path, shared);
      }

      case "split_node": {
        if (!shared) {
          formatRun(operation.position, operation.properties);
          break;
        }
        const fresh = edits.insertElement(sharedParent, indexOfElement() + 1, { ...operation.properties }, shared);
        const start = links.indexIn(shared, lengthBefore(node as QuantumElement, operation.position));
        edits.move(shared, start, shared.length - start, [fresh, 0]);
        links.linkUpwards(after, path, shared);
        links.linkUpwards(after, Path.next(path), fresh);
        return links.linkInside(parentAt(after, Path.next(path)), fresh);
      }

      case "merge_node": {
        const previous = parent.children[childIndex - 1] as QuantumNode;
        if (!shared) {
          formatRun(0, propertiesOfNode(previous));
          break;
        }
        const target = links.sharedOf(previous) as Y.XmlText;
        edits.move(shared, 0, shared.length, [target, target.length]);
        edits.removeElement(sharedParent, indexOfElement(), shared);
        links.linkUpwards(after, Path.previous(path), target);
        return links.linkInside(parentAt(after, Path.previous(path)), target);
      }

      case "move_node": {
        const newPath = Path.transform(path, operation) as Path;
        const target = links.sharedAt(before, Path.parent(operation.newPath));
        const newParent = parentAt(after, Path.parent(newPath));
        const newIndex = lengthBefore(newParent, newPath.at(-1) as number);
        const moved = stretches(0, ownLength());
        const start = moved[0]?.[0] ?? 0;
        const length = (moved.at(-1) ?? []).reduce((end, part) => end + part, 0) - start;
        const isBehind = target === sharedParent && newIndex > shownIndex;
        const place = isBehind
          ? links.indexIn(target, newIndex + ownLength()) - length
          : links.indexIn(target, newIndex);
        edits.move(sharedParent, start, length, [target, place]);
        links.linkUpwards(after, Path.transform(parentPath, operation) as Path, sharedParent);
        links.linkUpwards(after, Path.parent(newPath), target);
        return links.linkInside(newParent, target);
      }
    }
    links.linkUpwards(after, parentPath, sharedParent);
  };
}
