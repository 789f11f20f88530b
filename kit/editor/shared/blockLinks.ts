import { Element, Node, Path } from "slate";
import type * as Y from "yjs";
import type { QuantumElement, QuantumNode } from "../documentValues";
import { type Parent, parentAt } from "./sharedBlocks";
import { piecesOf } from "./sharedText";

export type BlockLinks = ReturnType<typeof createBlockLinks>;

/** Which element object of the editor stands for which shared text. Every edit makes new objects. */
export function createBlockLinks(root: Y.XmlText) {
  const sharedByElement = new WeakMap<object, Y.XmlText>();
  /** Where to look first. */
  const lastIndexes = new WeakMap<Y.XmlText, number>();

  const remember = (element: QuantumElement, shared: Y.XmlText) => void sharedByElement.set(element, shared);

  return {
    remember,

    sharedOf: (node: QuantumNode) => sharedByElement.get(node),

    sharedAt: (tree: Parent, path: Path) =>
      path.length ? (sharedByElement.get(parentAt(tree, path)) as Y.XmlText) : root,

    /** Records what the element at a path, and those around it, stand for. */
    linkUpwards(tree: Parent, path: Path, shared: Y.XmlText) {
      let current = shared;
      for (let at = path; at.length; at = Path.parent(at)) {
        sharedByElement.set(Node.get(tree as never, at), current);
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
