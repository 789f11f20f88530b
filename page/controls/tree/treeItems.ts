import { compareNames } from "@kit/foundation/compareNames";
import type { TreeviewItem } from "./TreeviewItem";

const isSame = (item: TreeviewItem, id: TreeviewItem["id"]) => String(item.id) === String(id);

/** Copies each item, with its children replaced by the result of `change`. */
const copyWith = (items: TreeviewItem[], change: (children: TreeviewItem[]) => TreeviewItem[]): TreeviewItem[] =>
  items.map((item) => ({ ...item, ...(item.children && { children: change(item.children) }) }));

/** Replaces the item that has this id by `newItem`, including its children. */
export const updateNodeById = (id: TreeviewItem["id"], items: TreeviewItem[], newItem: TreeviewItem): TreeviewItem[] =>
  copyWith(items, (children) => updateNodeById(id, children, newItem)).map((item) =>
    isSame(item, id) ? newItem : item,
  );

export const addChildById = (id: TreeviewItem["id"], items: TreeviewItem[], child: TreeviewItem): TreeviewItem[] =>
  items.map((item) => {
    if (isSame(item, id)) return { ...item, children: [...(item.children ?? []), child] };
    return { ...item, ...(item.children && { children: addChildById(id, item.children, child) }) };
  });

/** Removes the item and everything in it. */
export const removeById = (id: TreeviewItem["id"], items: TreeviewItem[]): TreeviewItem[] =>
  copyWith(
    items.filter((item) => !isSame(item, id)),
    (children) => removeById(id, children),
  );

/** A list with a copy of the item, without its children. The list is empty when there is no such item. */
export function findNodeById(id: TreeviewItem["id"], items: TreeviewItem[]): TreeviewItem[] {
  const found = items.find((item) => isSame(item, id));
  if (found) {
    const { children, ...copy } = found;
    return [copy];
  }
  for (const { children = [] } of items) {
    const below = findNodeById(id, children);
    if (below.length > 0) return below;
  }
  return [];
}

/** The groups that hold the item, the outermost first, or undefined when there is no such item. */
export function findGroupsAround(id: TreeviewItem["id"], items: TreeviewItem[] = []): TreeviewItem[] | undefined {
  for (const item of items) {
    if (isSame(item, id)) return [];
    const inner = findGroupsAround(id, item.children);
    if (inner) return [item, ...inner];
  }
}

const root = "root";

/**
 * Makes a tree of a flat list. It sets `children` on the given items themselves, because screens read them there. An
 * item whose parent is not in the list is left out.
 */
export function buildTree(items: readonly TreeviewItem[]): TreeviewItem[] {
  const childrenById = new Map<string, TreeviewItem[]>();
  function childrenOf(id: TreeviewItem["id"]) {
    const known = childrenById.get(String(id));
    if (known) return known;
    const children: TreeviewItem[] = [];
    childrenById.set(String(id), children);
    return children;
  }
  for (const item of items) {
    item.children = childrenOf(item.id);
    childrenOf(item.parent || root).push(item);
  }
  return childrenOf(root);
}

/** Sorts groups before other items and both by name, on every level. It changes the given list. */
export function sortTree(items: TreeviewItem[]): TreeviewItem[] {
  for (const { children } of items) if (children?.length) sortTree(children);
  return items.sort((a, b) => Number(!!b.droppable) - Number(!!a.droppable) || compareNames(a.name, b.name));
}
