import { useToast } from "@kit/windows/toast/ToastProvider";
import { createOnce } from "@page/controls/records/createOnce";
import { inTurn } from "@page/data/inTurn";
import type { Folders } from "@page/data/model/knowledge";
import { FolderService } from "@page/data/services/FolderService";
import { givingRecord } from "@page/data/services/recordOperations";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import type { DocumentEditor, DocumentTopic } from "@page/documents/DocumentEditor";
import type { KnowledgeDocument } from "@page/state/AppState";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { titleToStore } from "./knowledgeTree";
import { loadKnowledgeContent } from "./loadKnowledgeContent";
import { useFolderCheck } from "./useFolderCheck";
import type { PickedNode, Target } from "./useHubSelection";

/** The same list with other values in one of its entries. */
const withChange = <Entry extends { id: string | number }>(entries: Entry[], id: string, change: Partial<Entry>) =>
  entries.map((entry) => (String(entry.id) === id ? { ...entry, ...change } : entry));

const folderService = {
  create: givingRecord(FolderService.createFolder),
  update: givingRecord(FolderService.updateFolder),
};

const isFolderEmpty = (id: string, { folders, documents }: Lists) =>
  !folders.some(({ parent }) => parent === id) && !documents.some(({ folderid }) => folderid === id);

interface Lists {
  folders: readonly Folders[];
  documents: readonly KnowledgeDocument[];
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
  const isFolderThere = useFolderCheck();
  const [isDeleting, setIsDeleting] = useState(false);

  const tellRefusal = (text: string) => void toast.show(text, { type: "danger" });
  function tellFailure(text: string, error: unknown) {
    console.error(text, error);
    tellRefusal(text);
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
      if (!(await isFolderThere(parent))) return false;
      const { id } = await createOnce(folderService, { ...fields, id: crypto.randomUUID() });
      if (state.activeWorkspaceID !== workspaceID) return true;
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
    try {
      if (!(await isFolderThere(folderId))) return false;
      const data = state.treeViewData.find(({ id }) => id === folderId);
      const id = await document.handleNewMRCDocument(true, { id: folderId, data }, name, topics, status);
      return id !== undefined;
    } catch (error) {
      tellFailure("DocumentCreationFailedCaption", error);
      return false;
    } finally {
      document.setIsLoading(false);
    }
  }

  async function deleteNode({ id, data }: PickedNode) {
    setIsDeleting(true);
    if (id === documentId) document.setIsLoading(true);
    try {
      await (data?.droppable ? deleteFolder(id) : deleteDocument(id));
    } catch (error) {
      tellFailure("errorDeletingFolder", error);
    }
    setIsDeleting(false);
    document.setIsLoading(false);
  }

  async function deleteFolder(id: string) {
    const { activeWorkspaceID = "", mrcFolders: folders, mrcDocuments: documents } = state;
    if (!isFolderEmpty(id, { folders, documents })) return tellRefusal("folderNotEmpty");
    // Somebody else may have filled it since. Without their folder, documents would be out of reach for good.
    const content = await loadKnowledgeContent(activeWorkspaceID, store).catch((error) => console.error(error));
    if (!content) return tellRefusal("The folder stays: not all documents could be read.");
    if (!isFolderEmpty(id, content)) return tellRefusal("folderNotEmpty");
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
        const { ok, originalError } = await inTurn(id, () => TrainingDataService.updateTrainingData({ fields }));
        if (!ok) throw originalError;
      }
    } catch (error) {
      tellFailure("errorMovingFolder", error);
    }
  }

  return { SaveFolder, editDocumentTitle, createDocument, deleteNode, isDeleting, onMove };
}
