import { useObservable } from "@kit/foundation/ObservableValue";
import { isLargeScreen } from "@page/state/appValues";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useRoutedTab } from "@page/state/useRoutedTab";
import { useEffect } from "react";
import { buildDocumentRows } from "./buildDocumentRows";
import { documentKinds } from "./documentKinds";
import { TrainingDocumentsView } from "./TrainingDocumentsView";
import { useDocumentActions } from "./useDocumentActions";
import { useDocumentsList } from "./useDocumentsList";
import { useTrainingDataImport } from "./useTrainingDataImport";

/** The screen with the documents that are used for fine-tuning. */
export function TrainingDataScreen() {
  const { state, dispatch } = useAppStateManager();
  const { getWorkspaceEntities } = useAppHelpers();
  const isLarge = useObservable(isLargeScreen);
  const { selectedTab, handleTabChange } = useRoutedTab(documentKinds, "documents");
  const list = useDocumentsList(selectedTab.key);
  const actions = useDocumentActions();
  const dataImport = useTrainingDataImport(selectedTab.key, () => list.reload(1));

  // The knowledge hub leads here to open a document with questions.
  const { redirectToDoc, activeWorkspaceID } = state;
  useEffect(() => {
    if (redirectToDoc?.type !== "readComprehensionTraining") return;
    appHistory.push(`/workspaces/${activeWorkspaceID}/answerer/${redirectToDoc.id}`);
    dispatch("SET_REDIRECT_TO_DOC", null);
  }, [redirectToDoc, activeWorkspaceID, dispatch]);

  const documentOf = (rowId: string) => list.documents.find(({ id }) => String(id) === rowId);

  return (
    <TrainingDocumentsView
      selectedTab={selectedTab}
      handleTabChange={handleTabChange}
      rows={buildDocumentRows(list.documents, getWorkspaceEntities("topic"), isLarge)}
      list={list}
      isBusy={list.progress === "loading" || actions.isDeleting}
      handleDocumentSelection={(rowId) => {
        const document = documentOf(rowId);
        if (document) actions.openOrDownload(document);
      }}
      handleDocumentDeletion={(rowId) => actions.deleteDocument(rowId, () => list.reload())}
      handleDocumentCreation={() => actions.createDocument(selectedTab.key)}
      isCreationEnabled={state.isWorkspaceReady && !actions.isCreating}
      dataImport={dataImport}
    />
  );
}
