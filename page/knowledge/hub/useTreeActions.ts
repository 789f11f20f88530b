import { useToast } from "@kit/display/toast/ToastProvider";
import { inTurn } from "@page/data/inTurn";
import { FolderService } from "@page/data/services/FolderService";
import { onlyResult } from "@page/data/services/recordOperations";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import type { DocumentEditor, DocumentTopic } from "@page/documents/DocumentEditor";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { titleToStore } from "./knowledgeTree";
import { loadKnowledgeContent } from "./loadKnowledgeContent";
import type { PickedNode } from "./useHubSelection";

/** The same list with other values in one of its entries. */
const withChange = <Entry extends { id: string | number }>(entries: Entry[], id: string, change: Partial<Entry>) =>
  entries.map((entry) => (String(entry.id) === id ? { ...entry, ...change } : entry));

/** What a dialog is about, from when it opens. */
export interface Target {
  /** The folder or document that is picked in the tree. */
  node: PickedNode | null;
  /** Where something new goes; undefined when nothing is picked. */
  folderId?: string;
}

interface Move {
  dragIds: string[];
  parentId: string | null;
}

/** What can be done with the hub's folders and documents. The tree shows a change before the platform has agreed. */
export function useTreeActions(documentId: string | undefined, document: DocumentEditor) {
  const store = useAppStateManager();
  const { state, dispatch } = store;
  const toast = useToast();
  const [isDeleting, setIsDeleting] = useState(false);

  function tellFailure(text: string, error: unknown) {
    console.error(text, error);
    toast.show(text, { type: "danger" });
  }
  const changeFolder = (id: string, change: { name: string } | { parent: string | null }) =>
    dispatch("SET_MRC_FOLDERS", withChange(state.mrcFolders, id, change));
  const changeDocument = (id: string, change: { title: string } | { folderid: string | null }) =>
    dispatch("SET_MRC_DOCUMENTS", withChange(state.mrcDocuments, id, change));

  function renameNodeLocally({ id, data }: PickedNode, name: string) {
    if (data?.droppable) changeFolder(id, { name });
    else changeDocument(id, { title: name });
  }

  /** Renames the picked folder, or makes one beside or in what is picked. Resolves to whether that is done. */
  const SaveFolder = (name: string, isEdit: boolean, { node, folderId }: Target) =>
    isEdit && node ? renameFolder(node, name) : createFolder(name, folderId);

  async function createFolder(name: string, parent = "root") {
    const { activeWorkspaceID: workspaceID = "" } = state;
    const fields = { parent, name, workspaceID };
    try {
      const { id } = onlyResult(await FolderService.createFolder({ ...fields }));
      if (state.activeWorkspaceID === workspaceID)
        dispatch("SET_MRC_FOLDERS", [...state.mrcFolders, { ...fields, id }]);
      return true;
    } catch (error) {
      tellFailure("errorCreatingFolder", error);
      return false;
    }
  }

  async function renameFolder(node: PickedNode, name: string) {
    try {
      await inTurn(node.id, () => FolderService.updateFolder(node.id, [{ property: "name", value: name }]));
      renameNodeLocally(node, name);
      return true;
    } catch (error) {
      tellFailure("errorUpdatingFolder", error);
      return false;
    }
  }

  /** The bar above the document tells when the platform has refused it. */
  async function editDocumentTitle(name: string, node: PickedNode) {
    const title = titleToStore(name, node.data?.external_path);
    try {
      await document.saveDocumentTitle({ documentId: node.id, workspaceid: state.activeWorkspaceID, title });
      renameNodeLocally(node, title);
      return true;
    } catch (error) {
      tellFailure("errorUpdatingDocument", error);
      return false;
    }
  }

  /** Resolves to whether it was created. */
  async function createDocument(
    name: string,
    topics: DocumentTopic[],
    status: string,
    { folderId = "mrcRoot" }: Target,
  ) {
    document.setIsLoading(true);
    const data = state.treeViewData.find(({ id }) => id === folderId);
    const id = await document.handleNewMRCDocument(true, { id: folderId, data }, name, topics, status);
    document.setIsLoading(false);
    return id !== undefined;
  }

  async function deleteNode({ id, data }: PickedNode) {
    setIsDeleting(true);
    document.setIsLoading(true);
    try {
      await (data?.droppable ? deleteFolder(id) : deleteDocument(id));
    } catch (error) {
      tellFailure("errorDeletingFolder", error);
    }
    setIsDeleting(false);
    document.setIsLoading(false);
  }

  const isFolderEmpty = (id: string) =>
    !state.mrcFolders.some(({ parent }) => parent === id) &&
    !state.mrcDocuments.some(({ folderid }) => folderid === id);

  /** Somebody else may have filled a folder since the lists were read. */
  const readListsAgain = () =>
    loadKnowledgeContent(state.activeWorkspaceID ?? "", store).then(
      ({ isCut }) => !isCut,
      () => false,
    );

  /** Without their folder, documents would be out of reach for good. */
  async function deleteFolder(id: string) {
    if (isFolderEmpty(id) && !(await readListsAgain())) {
      return void toast.show("The folder stays: not all documents could be read.", { type: "danger" });
    }
    if (!isFolderEmpty(id)) return void toast.show("folderNotEmpty", { type: "danger" });
    dispatch(
      "SET_MRC_FOLDERS",
      state.mrcFolders.filter((folder) => folder.id !== id),
    );
    await FolderService.deleteFolder(id);
  }

  async function deleteDocument(id: string) {
    const { activeWorkspaceID = "" } = state;
    if (id === documentId) {
      document.dropPendingSave();
      appHistory.push(`/workspaces/${activeWorkspaceID}/mrc_contents`);
    }
    dispatch(
      "SET_MRC_DOCUMENTS",
      state.mrcDocuments.filter((entry) => String(entry.id) !== id),
    );
    const { ok, originalError } = await TrainingDataService.deleteTrainingData(id, activeWorkspaceID);
    if (!ok) throw originalError;
  }

  /** Of several rows only the one that was dragged moves. */
  async function onMove({ dragIds: [id = ""], parentId }: Move) {
    const { activeWorkspaceID: workspaceid = "" } = state;
    try {
      if (state.treeViewData.find((item) => item.id === id)?.droppable) {
        changeFolder(id, { parent: parentId });
        await inTurn(id, () => FolderService.updateFolder(id, [{ property: "parent", value: parentId }]));
      } else {
        changeDocument(id, { folderid: parentId });
        const fields = { id, workspaceid, folderid: parentId };
        const { ok, originalError } = await inTurn(id, () => TrainingDataService.updateTrainingData({ fields }));
        if (!ok) throw originalError;
      }
    } catch (error) {
      tellFailure("errorMovingFolder", error);
    }
  }

  return { SaveFolder, editDocumentTitle, createDocument, deleteNode, isDeleting, onMove };
}
