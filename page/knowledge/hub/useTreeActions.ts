import { useToast } from "@kit/windows/toast/ToastProvider";
import { inTurn } from "@page/data/inTurn";
import type { Folders } from "@page/data/model/knowledge";
import { createOnce } from "@page/data/services/createOnce";
import { FolderService } from "@page/data/services/FolderService";
import { DeletedRecord, givingRecord } from "@page/data/services/recordOperations";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import type { DocumentEditor, DocumentTopic } from "@page/documents/DocumentEditor";
import { changeStored } from "@page/documents/editing/readStored";
import type { KnowledgeDocument } from "@page/state/AppState";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { titleToStore } from "./knowledgeTree";
import { loadKnowledgeContent } from "./loadKnowledgeContent";
import { useFolderCheck } from "./useFolderCheck";
import type { PickedNode, Target } from "./useHubSelection";

/** Copies the list with a change in one of its entries. */
const withChange = <Entry extends { id: string | number }>(entries: Entry[], id: string, change: Partial<Entry>) =>
  entries.map((entry) => (String(entry.id) === id ? { ...entry, ...change } : entry));

const without = <Entry extends { id: string | number }>(entries: Entry[], id: string) =>
  entries.filter((entry) => String(entry.id) !== id);

const folderService = {
  create: givingRecord(FolderService.createFolder),
  update: givingRecord(FolderService.updateFolder),
};

interface Lists {
  folders: readonly Folders[];
  documents: readonly KnowledgeDocument[];
}

interface Move {
  dragIds: string[];
  parentId: string | null;
}

/**
 * The actions on the hub's folders and documents. The tree shows some changes before the platform has accepted them. If
 * it refuses one, `readAgain` restores the lists.
 */
export function useTreeActions(documentId: string | undefined, document: DocumentEditor, readAgain: () => void) {
  const store = useAppStateManager();
  const { state, dispatch } = store;
  const toast = useToast();
  const isFolderThere = useFolderCheck();
  const [isCheckingFolder, setIsCheckingFolder] = useState(false);

  function refuse(text: string) {
    toast.show(text, { type: "danger" });
    return false;
  }
  function fail(text: string, error: unknown) {
    console.error(text, error);
    readAgain();
    return refuse(error instanceof DeletedRecord ? "Somebody has deleted this folder or document." : text);
  }
  const changeFolder = (id: string, change: { name: string } | { parent: string | null }) =>
    dispatch("SET_MRC_FOLDERS", withChange(state.mrcFolders, id, change));
  const changeDocument = (id: string, change: { title: string } | { folderid: string | null }) =>
    dispatch("SET_MRC_DOCUMENTS", withChange(state.mrcDocuments, id, change));

  function renameNodeLocally({ id, data }: PickedNode, name: string) {
    if (data?.droppable) changeFolder(id, { name });
    else changeDocument(id, { title: name });
  }

  /** Renames the picked folder or creates a new one. Resolves to whether it has succeeded. */
  const SaveFolder = (name: string, isEdit: boolean, target: Target) =>
    isEdit && target.node ? renameFolder(target.node, name) : createFolder(name, target);

  async function createFolder(name: string, { newId, folderId: parent = "root" }: Target) {
    const { activeWorkspaceID: workspaceID = "" } = state;
    const fields = { parent, name, workspaceID };
    try {
      if (!(await isFolderThere(parent))) return false;
      const { id } = await createOnce(folderService, { ...fields, id: newId });
      if (state.activeWorkspaceID !== workspaceID) return true;
      // The lists may already contain the folder from an attempt whose answer was lost.
      dispatch("SET_MRC_FOLDERS", [...without(state.mrcFolders, id), { ...fields, id }]);
      return true;
    } catch (error) {
      return fail("errorCreatingFolder", error);
    }
  }

  async function renameFolder(node: PickedNode, name: string) {
    try {
      await inTurn(node.id, () => FolderService.updateFolder(node.id, [{ property: "name", value: name }]));
      renameNodeLocally(node, name);
      return true;
    } catch (error) {
      return fail("errorUpdatingFolder", error);
    }
  }

  async function editDocumentTitle(name: string, node: PickedNode) {
    const title = titleToStore(name, node.data?.external_path);
    try {
      await document.saveDocumentTitle({ documentId: node.id, workspaceid: state.activeWorkspaceID, title });
      renameNodeLocally(node, title);
      return true;
    } catch (error) {
      return fail("errorUpdatingDocument", error);
    }
  }

  /** Resolves to whether the document was created. */
  async function createDocument(
    name: string,
    topics: DocumentTopic[],
    status: string,
    { folderId = "mrcRoot" }: Target,
  ) {
    document.setIsLoading(true);
    try {
      if (!(await isFolderThere(folderId))) return false;
      const data = state.treeViewData.find(({ id }) => id === folderId);
      const id = await document.handleNewMRCDocument(true, { id: folderId, data }, name, topics, status);
      // Perhaps only the answer was lost. The tree then shows the document, and nobody creates it twice.
      if (id === undefined) readAgain();
      return id !== undefined;
    } catch (error) {
      return fail("DocumentCreationFailedCaption", error);
    } finally {
      document.setIsLoading(false);
    }
  }

  async function deleteNode({ id, data }: PickedNode) {
    const { activeWorkspaceID = "" } = state;
    const isFolder = !!data?.droppable;
    if (isFolder && !(await isFolderEmpty(id))) return;
    if (id === documentId) {
      document.dropPendingSave();
      // Replaced, because nobody needs a way back to it, or a question about unsaved changes of its header.
      appHistory.replace(`/workspaces/${activeWorkspaceID}/mrc_contents`);
    }
    const hide = () => {
      if (isFolder) dispatch("SET_MRC_FOLDERS", without(state.mrcFolders, id));
      else dispatch("SET_MRC_DOCUMENTS", without(state.mrcDocuments, id));
    };
    hide();
    try {
      const deleteDocument = () => TrainingDataService.deleteTrainingData(id, activeWorkspaceID);
      await (isFolder ? FolderService.deleteFolder(id) : changeStored(id, activeWorkspaceID, deleteDocument));
    } catch (error) {
      // With `DeletedRecord` a colleague has already deleted it, which is no failure.
      if (!(error instanceof DeletedRecord)) return void fail("errorDeletingFolder", error);
    }
    // The lists may have been read again meanwhile and contain it once more.
    hide();
  }

  /**
   * Resolves to whether the folder can be deleted, and tells the user if not. Documents in a deleted folder could never
   * be reached.
   */
  async function isFolderEmpty(id: string) {
    const { activeWorkspaceID = "", mrcFolders, mrcDocuments } = state;
    const isEmptyIn = ({ folders, documents }: Lists) =>
      !folders.some(({ parent }) => parent === id) && !documents.some(({ folderid }) => folderid === id);
    if (!isEmptyIn({ folders: mrcFolders, documents: mrcDocuments })) return refuse("folderNotEmpty");
    // Somebody else may have put something into the folder.
    setIsCheckingFolder(true);
    const content = await loadKnowledgeContent(activeWorkspaceID, store).catch((error) => console.error(error));
    setIsCheckingFolder(false);
    if (!content) return refuse("The folder stays: not all documents could be read.");
    return isEmptyIn(content) || refuse("folderNotEmpty");
  }

  /** Moves only the dragged row, even when several are selected. */
  async function onMove({ dragIds: [id = ""], parentId }: Move) {
    const { activeWorkspaceID: workspaceid = "" } = state;
    const item = state.treeViewData.find((entry) => entry.id === id);
    const move = (folderId: string | null) =>
      item?.droppable ? changeFolder(id, { parent: folderId }) : changeDocument(id, { folderid: folderId });
    const before = item?.parent ?? null;
    move(parentId);
    try {
      if (!(await isFolderThere(parentId))) return move(before);
      if (item?.droppable) {
        await inTurn(id, () => FolderService.updateFolder(id, [{ property: "parent", value: parentId }]));
      } else {
        const fields = { id, workspaceid, folderid: parentId };
        const change = () => TrainingDataService.updateTrainingData({ fields });
        await changeStored(id, workspaceid, () => inTurn(id, change));
      }
    } catch (error) {
      fail("errorMovingFolder", error);
    }
  }

  return { SaveFolder, editDocumentTitle, createDocument, deleteNode, isCheckingFolder, onMove };
}
