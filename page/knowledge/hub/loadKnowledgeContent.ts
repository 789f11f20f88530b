import { mergeRead } from "@page/data/records";
import type { KnowledgeDocument } from "@page/state/AppState";
import type { AppStateManager } from "@page/state/useAppStateManager";
import { readKnowledgeContent } from "./readKnowledgeContent";

/**
 * Reads the hub's lists into the store. Changes that the page made to the lists meanwhile are kept. Nothing is stored
 * once another workspace is open.
 */
export async function loadKnowledgeContent(workspaceID: string, { state, dispatch }: AppStateManager) {
  const held = () => ({
    folders: state.mrcFolders,
    documents: state.mrcDocuments as (KnowledgeDocument & { id: string })[],
  });
  const before = state.foldersLoaded && held();
  const content = await readKnowledgeContent(workspaceID);
  if (state.activeWorkspaceID !== workspaceID) return content;

  const now = state.foldersLoaded && held();
  const { folders, documents } = content;
  dispatch("SET_MRC_DOCUMENTS", before && now ? mergeRead(documents, before.documents, now.documents) : documents);
  dispatch("SET_MRC_FOLDERS", before && now ? mergeRead(folders, before.folders, now.folders) : folders);
  dispatch("SET_FOLDERS_LOADED", true);
  return content;
}
