import { createContext, type ReactNode, useContext } from "react";
import type { NodeApi } from "react-arborist";
import type { TreeviewItem } from "./TreeviewItem";
import { addChildById, findNodeById, removeById, updateNodeById } from "./treeItems";

/** A row of the tree: its `id`, its item as `data`, and functions that act on it. */
export type TreeNode = NodeApi<TreeviewItem>;

/** What the rows need besides their own items. */
export interface TreeviewMembers {
  treeData?: TreeviewItem[];
  /** Called with the row that the user has picked, or null for a press beside all rows. */
  onSelectionChanged(node: TreeNode | null, forDeletion?: boolean): void;
  /** Opens the dialog of an action for the row that was reported last. */
  setDialogActionOnTree(action: string): void;
  editLeafParentAction: string;
  editLeafAction: string;
  deleteAction: string;
  /** The selected row offers Edit and Delete. */
  showIconsOnSelection: boolean;
  /** Groups offer Edit and Delete, too. */
  allowParentEdit: boolean;
  /** These rows offer no action at all. */
  fixedNodeIds: TreeviewItem["id"][];
  /** "CHATS" shows agents, days and chats; "DEFAULT" folders and documents. */
  treemode: "DEFAULT" | "CHATS";
  /** Agents offer "Edit Agent" and "Start Chat". */
  allowParentAction: boolean;
  /** Called when "Start Chat" was pressed. */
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

/** The value is empty outside a tree. */
export const useTreeview = () => useContext(TreeviewContext) as TreeviewValue;
