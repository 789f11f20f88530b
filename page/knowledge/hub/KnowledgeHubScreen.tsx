import type { EditorError } from "@kit/editor/AppQuantumEditorProps";
import { displayedToasties } from "@kit/windows/toast/displayedToasties";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useCollapsedTree } from "@page/controls/tree/useCollapsedTree";
import { useParams } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";
import type { ExtractionGuidelines } from "./ExtractionGuidelinesForm";
import { KnowledgeHubView } from "./KnowledgeHubView";
import { useDocumentSearch } from "./useDocumentSearch";
import { useHubDocument } from "./useHubDocument";
import { useHubImports } from "./useHubImports";
import { useHubSelection } from "./useHubSelection";
import { useKnowledgeLists } from "./useKnowledgeLists";
import { useLearningProgress } from "./useLearningProgress";
import { useStoredChunks } from "./useStoredChunks";
import { useTreeActions } from "./useTreeActions";

/** In a narrower window the tree lies over the document, as in `HubTree.module.css`. */
const widthForBoth = 768;

/** The knowledge hub: the workspace's folders and documents, and the document whose id is in the address. */
export function KnowledgeHubScreen() {
  const { documentId } = useParams();
  const { activeWorkspaceID: workspaceid } = useAppStateManager().state;
  const { getWorkspaceEntities, agcEnabled } = useAppHelpers();
  const toast = useToast();

  const { document, storedHeader, isExtractImagesAllowed, onPDFDocumentLoad } = useHubDocument(documentId);
  const topics = getWorkspaceEntities("topic").map((topic) => ({ ...topic, name: topic.label, category: topic.type }));
  const learning = useLearningProgress(documentId, workspaceid, storedHeader);
  const chunks = useStoredChunks(documentId, workspaceid);

  const { readAgain, ...lists } = useKnowledgeLists();
  const { selectedNode, handleClickOnNode, getTarget } = useHubSelection(documentId);
  const { isCheckingFolder, onMove, ...actions } = useTreeActions(documentId, document, readAgain);
  const collapsing = useCollapsedTree(documentId, widthForBoth);
  const search = useDocumentSearch(handleClickOnNode);

  const [treeViewActionContext, setTreeViewActionContext] = useState("");
  const { handleFileSelectPdf, handleFileSelectGeneric, ...imports } = useHubImports(topics, setTreeViewActionContext);
  const { isPDFUploadInProgress, failedFiles } = imports;

  function closeDialog() {
    setTreeViewActionContext("");
    // The files that were uploaded before the failure have documents, which the list must show.
    if (treeViewActionContext && failedFiles.length > 0) readAgain();
  }

  function handleImagesExtraction({ documentImgRetrievalInstructions }: ExtractionGuidelines) {
    document.setDocumentImgRetrievalInstructions(documentImgRetrievalInstructions ?? "");
    document.setIsSaveRequested(String(Date.now()));
    return true;
  }

  function handleEditorError(error: EditorError) {
    console.error("Editor error", error);
    if (!error.message || displayedToasties()) return;
    displayedToasties(error.message);
    toast.show(error.message, { type: "danger" });
  }

  const isHeaderKnown = !!document.getAPIResult;
  const isDocumentMissing = !!documentId && isHeaderKnown && !storedHeader;
  const isGone = isDocumentMissing || document.isDeleted;
  // The tree may still list a document that a colleague has deleted.
  useEffect(() => {
    if (isGone) readAgain();
  }, [isGone, readAgain]);

  return (
    <KnowledgeHubView
      documentId={documentId}
      isLoading={document.isLoading || (!!documentId && !isHeaderKnown)}
      isDocumentValid={document.isDocumentValid && !!selectedNode}
      isDocumentMissing={isDocumentMissing}
      tree={{
        ...lists,
        ...collapsing,
        isTreeDataLoading: isCheckingFolder || isPDFUploadInProgress,
        selectedNode,
        handleClickOnNode,
        setDialogActionOnTree: setTreeViewActionContext,
        onMove,
        handleFileSelectPdf,
        handleFileSelectGeneric,
        isPDFUploadInProgress,
      }}
      dialog={{
        getTarget,
        ...actions,
        ...imports,
        treeViewActionContext,
        setTreeViewActionContext: closeDialog,
        topics,
      }}
      document={document}
      {...learning}
      topics={topics}
      externalPath={storedHeader?.external_path}
      isExtractImagesAllowed={isExtractImagesAllowed}
      workspaceid={workspaceid}
      handleEditorError={handleEditorError}
      agcEnabled={!!agcEnabled}
      onPDFDocumentLoad={onPDFDocumentLoad}
      handleImagesExtraction={handleImagesExtraction}
      {...chunks}
      search={search}
    />
  );
}
