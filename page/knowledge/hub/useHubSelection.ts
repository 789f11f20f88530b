import { useDocumentNavigation } from "@page/documents/useDocumentNavigation";
import type { KnowledgeItem } from "@page/state/AppState";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";

/** A folder or document that was picked, with what the tree knows of it. */
export interface PickedNode {
  id: string;
  data?: KnowledgeItem;
}

/** What is picked in the tree, and the document that is open. */
export function useHubSelection(documentId?: string) {
  const { state } = useAppStateManager();
  const { goToTrainMode } = useDocumentNavigation({ route: "mrc_contents" });
  const [pickedId, setPickedId] = useState<string>();
  const [idToDelete, setIdToDelete] = useState<string>();
  // A press beside all rows closes the document until another one, or a new list, comes.
  const shown = `${documentId} ${state.mrcDocuments.length}`;
  const [closed, setClosed] = useState<string>();

  const items = state.treeViewData;
  const nodeOf = (id?: string): PickedNode | null => (id ? { id, data: items.find((item) => item.id === id) } : null);
  const selectedNode = closed === shown ? null : nodeOf(documentId);
  const selectedNodeForTreeview = nodeOf(pickedId);

  /** Where new folders and documents go; undefined when nothing is picked. */
  function pickedFolderId() {
    const { data } = selectedNodeForTreeview ?? {};
    const id = data?.droppable ? data.id : selectedNode?.data?.parent;
    return items.some((item) => item.id === id) ? id : undefined;
  }

  function handleClickOnNode(node: { id: string } | null, forDeletion = false) {
    if (forDeletion) return setIdToDelete(node?.id);
    setPickedId(node?.id);
    if (!node) return setClosed(shown);
    if (state.treeViewData.find(({ id }) => id === node.id)?.droppable) return;
    setClosed(undefined);
    // The tree also reports the document that the address has opened.
    if (node.id !== documentId) goToTrainMode({ docID: node.id });
  }

  return {
    selectedNode,
    selectedNodeForTreeview,
    selectedNodeToDelete: nodeOf(idToDelete),
    selectedFolderId: pickedFolderId(),
    handleClickOnNode,
    setSelectedNodeForTreeView: () => setPickedId(undefined),
  };
}
