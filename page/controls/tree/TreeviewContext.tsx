import { createContext, type ReactNode, useContext } from "react";
import type { NodeApi } from "react-arborist";
import type { TreeviewItem } from "./TreeviewItem";
import { addChildById, findNodeById, removeById, updateNodeById } from "./treeItems";

/** A row as the tree hands it out: `id`, the item as `data`, and what can be done with it. */
export type TreeNode = NodeApi<TreeviewItem>;

/** What a row needs besides its own item. */
export interface TreeviewMembers {
  treeData?: TreeviewItem[];
  /** Gets the row that the user has picked, or null for a press beside all rows. */
  onSelectionChanged(node: TreeNode | null, forDeletion?: boolean): void;
  /** Asks for the dialog of an action with the row that was reported last. */
  setDialogActionOnTree(action: string): void;
  editLeafParentAction: string;
  editLeafAction: string;
  deleteAction: string;
  /** The selected row offers Edit and Delete. */
  showIconsOnSelection: boolean;
  /** Groups offer them too. */
  allowParentEdit: boolean;
  /** These offer no action at all. */
  fixedNodeIds: TreeviewItem["id"][];
  /** Agents, days and chats; or folders and documents. */
  treemode: "DEFAULT" | "CHATS";
  /** Agents offer "Edit Agent" and "Start Chat". */
  allowParentAction: boolean;
  /** "Start Chat" was pressed. */
  onParentActionClick(id: string): void;
}

const defaults: TreeviewMembers = {
  treeData: undefined,
  onSelectionChanged: () => {},
  setDialogActionOnTree: () => {},
  editLeafParentAction: "EDIT_FOLDER",
  editLeafAction: "EDIT_DOCUMENT",
  deleteAction: "DELETE_NODE",
  showIconsOnSelection: false,
  allowParentEdit: true,
  fixedNodeIds: [],
  treemode: "DEFAULT",
  allowParentAction: false,
  onParentActionClick: () => {},
};

const listFunctions = { updateNodeById, addChildById, removeById, findNodeById };

type TreeviewValue = TreeviewMembers & typeof listFunctions;

const TreeviewContext = createContext<Partial<TreeviewValue>>({});

export function TreeviewProvider({ children, ...members }: Partial<TreeviewMembers> & { children?: ReactNode }) {
  const given = Object.fromEntries(
    Object.entries(members).filter(([name, member]) => name in defaults && member !== undefined),
  );
  return <TreeviewContext value={{ ...defaults, ...given, ...listFunctions }}>{children}</TreeviewContext>;
}

/** Empty outside every tree. */
export const useTreeview = () => useContext(TreeviewContext) as TreeviewValue;
