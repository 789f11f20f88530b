import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";

/** The screens that open documents, by the name in their address. */
export type DocumentRoute = "mrc_contents" | "nlp" | "rc" | "gn" | "cn";

/** Ways to the documents of the active workspace. */
export function useDocumentNavigation({ route }: { route: DocumentRoute; isMrc?: boolean }) {
  const { state } = useAppStateManager();
  const go = (path: string) => appHistory.push(`/workspaces/${state.activeWorkspaceID}/${path}`);
  const folder = route === "mrc_contents" || route === "nlp" ? "" : "documents/";

  return {
    goToTrainMode: ({ docID }: { docID: string | number }) => go(`${folder}${route}/${docID}`),
    goToParser: () => go(route),
    /** Into the knowledge hub, whatever the route. */
    goToMrcDocument: ({ docID }: { docID: string | number }) => go(`mrc_contents/${docID}`),
  };
}
