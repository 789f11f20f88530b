import { readUntilKnown } from "@page/session/readUntilKnown";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useLayoutEffect, useReducer, useState } from "react";
import { buildKnowledgeTree } from "./knowledgeTree";
import { loadKnowledgeContent } from "./loadKnowledgeContent";

/** The folders and documents of the active workspace. Until they have been read, those of the last visit are shown. */
export function useKnowledgeLists() {
  const store = useAppStateManager();
  const { activeWorkspaceID, foldersLoaded, mrcFolders, mrcDocuments, treeViewData } = store.state;
  const [isListFailing, setIsListFailing] = useState(false);
  const [readings, readAgain] = useReducer((count: number) => count + 1, 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the store's handle is new with each drawing
  useEffect(() => {
    if (!activeWorkspaceID) return;
    setIsListFailing(false);
    return readUntilKnown(
      () => loadKnowledgeContent(activeWorkspaceID, store),
      () => setIsListFailing(false),
      (error) => {
        console.error("Error loading the knowledge hub:", error);
        setIsListFailing(true);
      },
    );
  }, [activeWorkspaceID, readings]);

  // A layout effect runs before the page is painted, so that nobody sees the tree of another workspace.
  useLayoutEffect(() => {
    if (foldersLoaded) store.dispatch("SET_MRC_TREEVIEW_DATA", buildKnowledgeTree(mrcFolders, mrcDocuments));
  }, [foldersLoaded, mrcFolders, mrcDocuments, store.dispatch]);

  return { _coreTreeViewData: foldersLoaded ? treeViewData : undefined, isListFailing, readAgain };
}
