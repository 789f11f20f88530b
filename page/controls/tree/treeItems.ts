import { compareNames } from "@kit/foundation/compareNames";
import type { TreeviewItem } from "./TreeviewItem";

const isSame = (item: TreeviewItem, id: TreeviewItem["id"]) => String(item.id) === String(id);

/** Copies each item, with what `change` makes of its children. */
const copyWith = (items: TreeviewItem[], change: (children: TreeviewItem[]) => TreeviewItem[]): TreeviewItem[] =>
  items.map((item) => ({ ...item, ...(item.children && { children: change(item.children) }) }));

/** Puts `newItem`, children and all, in the place of the item with the id. */
export const updateNodeById = (id: TreeviewItem["id"], items: TreeviewItem[], newItem: TreeviewItem): TreeviewItem[] =>
  copyWith(items, (children) => updateNodeById(id, children, newItem)).map((item) =>
    isSame(item, id) ? newItem : item,
  );

export const addChildById = (id: TreeviewItem["id"], items: TreeviewItem[], child: TreeviewItem): TreeviewItem[] =>
  items.map((item) => {
    if (isSame(item, id)) return { ...item, children: [...(item.children ?? []), child] };
    return { ...item, ...(item.children && { children: addChildById(id, item.children, child) }) };
  });

/** The item goes with all that it holds. */
export const removeById = (id: TreeviewItem["id"], items: TreeviewItem[]): TreeviewItem[] =>
  copyWith(
    items.filter((item) => !isSame(item, id)),
    (children) => removeById(id, children),
  );

/** A copy of the item without its children, in a list; an empty list when there is none. */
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

/** The groups that hold the item, from the outside in; undefined when there is no such item. */
export function findGroupsAround(id: TreeviewItem["id"], items: TreeviewItem[] = []): TreeviewItem[] | undefined {
  for (const item of items) {
    if (isSame(item, id)) return [];
    const inner = findGroupsAround(id, item.children);
    if (inner) return [item, ...inner];
  }
}

const root = "root";

/**
 * Makes a tree of a flat list. The given items themselves get their `children`, which screens read there. An item whose
 * parent is not in the list is left out.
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

/** Groups before leaves, each by name, in place and on every level. */
export function sortTree(items: TreeviewItem[]): TreeviewItem[] {
  for (const { children } of items) if (children?.length) sortTree(children);
  return items.sort((a, b) => Number(!!b.droppable) - Number(!!a.droppable) || compareNames(a.name, b.name));
}
