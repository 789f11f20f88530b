import { Element, Node, Path } from "slate";
import * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { type Parent, parentAt } from "./sharedBlocks";
import { piecesOf } from "./sharedText";

export type BlockLinks = ReturnType<typeof createBlockLinks>;

/** A part of a shared text. */
export type Stretch = [index: number, length: number];

/**
 * Which element object of the editor stands for which shared text. Every edit makes new objects. A shared text may also
 * hold what only other programs can read: the editor shows nothing of it, so that indexes differ between the two.
 */
export function createBlockLinks(root: Y.XmlText) {
  const sharedByElement = new WeakMap<object, Y.XmlText>();
  const shown = new WeakSet<object>();
  /** Where to look first. */
  const lastIndexes = new WeakMap<Y.XmlText, number>();

  function remember(element: QuantumElement, shared: Y.XmlText) {
    sharedByElement.set(element, shared);
    shown.add(shared);
  }

  const isShown = ({ content }: Y.Item) =>
    content instanceof Y.ContentString || (content instanceof Y.ContentType && shown.has(content.type));

  /** Where a part of what is shown stands, in as many stretches as other programs have made of it. */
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

    /** Where something is written: behind what is shown before it. */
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

    /** Records what the element at a path, and those around it, stand for. */
    linkUpwards(tree: Parent, path: Path, shared: Y.XmlText) {
      let current = shared;
      for (let at = path; at.length; at = Path.parent(at)) {
        remember(Node.get(tree as never, at) as QuantumElement, current);
        current = current.parent as Y.XmlText;
      }
    },

    /** Records what the elements inside one stand for. */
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
