import { useDocumentNavigation } from "@page/documents/useDocumentNavigation";
import type { KnowledgeItem } from "@page/state/AppState";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";

/** A folder or document that was picked, with what the tree knows of it. */
export interface PickedNode {
  id: string;
  data?: KnowledgeItem;
}

/** The target of a dialog. It stays the same from when the dialog opens. */
export interface Target {
  /** The folder or document that is picked in the tree. */
  node: PickedNode | null;
  nodeToDelete: PickedNode | null;
  /** The folder for new folders and documents. Undefined when nothing is picked. */
  folderId?: string;
  /** The id for a new folder. It stays the same when creating the folder has to be repeated. */
  newId: string;
}

/** What is picked in the tree, and the document that is open. */
export function useHubSelection(documentId?: string) {
  const { state } = useAppStateManager();
  const { goToTrainMode } = useDocumentNavigation({ route: "mrc_contents" });
  const [pickedId, setPickedId] = useState<string>();
  const [idToDelete, setIdToDelete] = useState<string>();
  // A press beside the rows hides the document until another one is opened or the number of documents changes.
  const shown = `${documentId} ${state.mrcDocuments.length}`;
  const [closed, setClosed] = useState<string>();

  const items = state.treeViewData;
  const nodeOf = (id?: string): PickedNode | null => (id ? { id, data: items.find((item) => item.id === id) } : null);
  const selectedNode = closed === shown ? null : nodeOf(documentId);

  function getTarget(): Target {
    const node = nodeOf(pickedId);
    const folderId = node?.data?.droppable ? node.id : selectedNode?.data?.parent;
    return {
      node,
      nodeToDelete: nodeOf(idToDelete),
      folderId: items.some(({ id }) => id === folderId) ? folderId : undefined,
      newId: crypto.randomUUID(),
    };
  }

  function handleClickOnNode(node: { id: string } | null, forDeletion = false) {
    if (forDeletion) return setIdToDelete(node?.id);
    setPickedId(node?.id);
    if (!node) return setClosed(shown);
    if (state.treeViewData.find(({ id }) => id === node.id)?.droppable) return;
    setClosed(undefined);
    // The tree also reports a document that was opened by its address, which needs no navigation.
    if (node.id !== documentId) goToTrainMode({ docID: node.id });
  }

  return { selectedNode, getTarget, handleClickOnNode };
}
