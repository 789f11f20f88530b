import { Element, Node, Path } from "slate";
import * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { type Parent, parentAt } from "./sharedBlocks";
import { piecesOf } from "./sharedText";

export type BlockLinks = ReturnType<typeof createBlockLinks>;

/** A part of a text, given by its start and its length. */
export type Stretch = [index: number, length: number];

/**
 * Knows which element of the editor stands for which shared text. Every edit makes new element objects, which are
 * linked again. A shared text may also hold something that only other programs can read. The editor doesn't show it, so
 * a character can have one index in the editor and another in the shared text.
 */
export function createBlockLinks(root: Y.XmlText) {
  const sharedByElement = new WeakMap<object, Y.XmlText>();
  const shown = new WeakSet<object>();
  /** The index at which `pathOf` last found a shared text in its parent. It looks there first. */
  const lastIndexes = new WeakMap<Y.XmlText, number>();

  function remember(element: QuantumElement, shared: Y.XmlText) {
    sharedByElement.set(element, shared);
    shown.add(shared);
  }

  const isShown = ({ content }: Y.Item) =>
    content instanceof Y.ContentString || (content instanceof Y.ContentType && shown.has(content.type));

  /** Where a part of the shown text is in the shared one: in several stretches, if something unseen divides it. */
  function stretchesIn(shared: Y.XmlText, start: number, length: number): Stretch[] {
    const stretches: Stretch[] = [];
    let index = 0;
    let shownIndex = 0;
    for (let item = shared._start; item && shownIndex < start + length; item = item.right) {
      if (item.deleted || !item.countable) continue;
      if (isShown(item)) {
        const from = Math.max(start - shownIndex, 0);
        const size = Math.min(start + length - shownIndex, item.length) - from;
        const last = stretches.at(-1);
        if (size > 0 && last && last[0] + last[1] === index + from) last[1] += size;
        else if (size > 0) stretches.push([index + from, size]);
        shownIndex += item.length;
      }
      index += item.length;
    }
    return stretches;
  }

  return {
    remember,
    stretchesIn,

    /** The index at which to write something: directly after the character that is shown before it. */
    indexIn(shared: Y.XmlText, shownIndex: number) {
      const [stretch] = shownIndex > 0 ? stretchesIn(shared, shownIndex - 1, 1) : [];
      return stretch ? stretch[0] + 1 : 0;
    },

    /** How much is shown before an index. */
    shownBefore(shared: Y.XmlText, index: number) {
      let shownIndex = 0;
      let left = index;
      for (let item = shared._start; item && left > 0; item = item.right) {
        if (item.deleted || !item.countable) continue;
        if (isShown(item)) shownIndex += Math.min(left, item.length);
        left -= item.length;
      }
      return shownIndex;
    },

    sharedOf: (node: QuantumNode) => sharedByElement.get(node),

    sharedAt: (tree: Parent, path: Path) =>
      path.length ? (sharedByElement.get(parentAt(tree, path)) as Y.XmlText) : root,

    /** Links the element at a path, and those around it, to their shared texts. */
    linkUpwards(tree: Parent, path: Path, shared: Y.XmlText) {
      let current = shared;
      for (let at = path; at.length; at = Path.parent(at)) {
        remember(Node.get(tree as never, at) as QuantumElement, current);
        current = current.parent as Y.XmlText;
      }
    },

    /** Links the elements inside an element to their shared texts. */
    linkInside({ children }: Parent, shared: Y.XmlText) {
      const inner = piecesOf(shared).flatMap(({ element }) => element ?? []);
      for (const child of children) {
        if (!Element.isElement(child)) continue;
        const own = inner.shift() as Y.XmlText;
        if (sharedByElement.get(child) === own) continue;
        remember(child, own);
        this.linkInside(child, own);
      }
    },

    /** Where a shared text stands in the editor; null when it does not. */
    pathOf(tree: Parent, shared: Y.XmlText): Path | null {
      if (shared === root) return [];
      const above = shared._item?.deleted === false ? this.pathOf(tree, shared.parent as Y.XmlText) : null;
      if (!above) return null;
      const { children } = parentAt(tree, above);
      const isIt = (node: QuantumNode | undefined) => !!node && sharedByElement.get(node) === shared;
      const last = lastIndexes.get(shared) ?? 0;
      const index = isIt(children[last]) ? last : children.findIndex(isIt);
      lastIndexes.set(shared, index);
      return index < 0 ? null : [...above, index];
    },
  };
}
