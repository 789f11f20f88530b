import type { TreeNode } from "@page/controls/tree/TreeviewContext";
import type { TreeviewItem } from "@page/controls/tree/TreeviewItem";
import { useBrowserBack } from "@page/controls/useBrowserBack";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";

/** An agent, a day or a chat that the user has selected in the tree. */
export interface PickedNode {
  id: string;
  data?: TreeviewItem;
}

/** What is selected in the tree, and the dialog that the user has opened for it. */
export function useTreeSelection(chatId?: string) {
  const { activeWorkspaceID } = useAppStateManager().state;
  const { getChat } = useAppHelpers();
  const [selectedNode, setSelectedNode] = useState<PickedNode | null>(null);
  const [selectedNodeToDelete, setSelectedNodeToDelete] = useState<PickedNode | null>(null);
  const [treeViewActionContext, setDialogActionOnTree] = useState("");

  useEffect(() => setSelectedNode(chatId ? { id: chatId } : null), [chatId]);
  useBrowserBack(() => setDialogActionOnTree(""));

  function handleClickOnNode(node: TreeNode | null, forDeletion = false) {
    const picked = node && { id: node.id, data: node.data };
    if (forDeletion) return setSelectedNodeToDelete(picked);
    setSelectedNode(picked);
    if (picked && !picked.data.droppable && picked.id !== chatId) {
      appHistory.push(`/workspaces/${activeWorkspaceID}/chats/${picked.id}`);
    }
  }

  // The tree's entry may be old, but an edit must start from the chat as it is now.
  const chat = getChat(selectedNode?.id) as TreeviewItem | undefined;
  return {
    selectedNode: selectedNode && chat ? { id: selectedNode.id, data: chat } : selectedNode,
    handleClickOnNode,
    selectedNodeToDelete,
    treeViewActionContext,
    setDialogActionOnTree,
  };
}
