import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";

/** The screens that open documents, by their name in the address. */
export type DocumentRoute = "mrc_contents" | "nlp" | "rc" | "gn" | "cn";

/** The history's state for a document that was just created. It tells the editor to take the focus. */
export const newDocumentStep = { isNewDocument: true };

/** Functions that open documents of the active workspace. */
export function useDocumentNavigation({ route }: { route: DocumentRoute; isMrc?: boolean }) {
  const { state } = useAppStateManager();
  const go = (path: string, step?: object) => appHistory.push(`/workspaces/${state.activeWorkspaceID}/${path}`, step);
  const folder = route === "mrc_contents" || route === "nlp" ? "" : "documents/";

  return {
    goToTrainMode: ({ docID, isNew = false }: { docID: string | number; isNew?: boolean }) =>
      go(`${folder}${route}/${docID}`, isNew ? newDocumentStep : undefined),
    goToParser: () => go(route),
    /** Opens the document in the knowledge hub, whatever the route. */
    goToMrcDocument: ({ docID }: { docID: string | number }) => go(`mrc_contents/${docID}`),
  };
}
