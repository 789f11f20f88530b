import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";

/** The screens that open documents, by the name in their address. */
export type DocumentRoute = "mrc_contents" | "nlp" | "rc" | "gn" | "cn";

/** What the history keeps of a step to a document that has just been made: its text takes the caret. */
export const newDocumentStep = { isNewDocument: true };

/** Ways to the documents of the active workspace. */
export function useDocumentNavigation({ route }: { route: DocumentRoute; isMrc?: boolean }) {
  const { state } = useAppStateManager();
  const go = (path: string, step?: object) => appHistory.push(`/workspaces/${state.activeWorkspaceID}/${path}`, step);
  const folder = route === "mrc_contents" || route === "nlp" ? "" : "documents/";

  return {
    goToTrainMode: ({ docID, isNew = false }: { docID: string | number; isNew?: boolean }) =>
      go(`${folder}${route}/${docID}`, isNew ? newDocumentStep : undefined),
    goToParser: () => go(route),
    /** Into the knowledge hub, whatever the route. */
    goToMrcDocument: ({ docID }: { docID: string | number }) => go(`mrc_contents/${docID}`),
  };
}
