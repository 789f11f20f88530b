import { debounce } from "@kit/foundation/debounce";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import type { DocumentType } from "@page/documents/DocumentEditor";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";

/** A named entity, intent or topic that documents are filtered by. */
export interface FilterItem {
  id: string;
  label: string;
  category: string;
}

export interface DocumentsFilter {
  selectedItems: FilterItem[];
  documentIdString: string;
  isValidationOnly: boolean;
}

const noFilter: DocumentsFilter = { selectedItems: [], documentIdString: "", isValidationOnly: false };

/** The platform is asked when the filters have not changed for this long. */
const quietMs = 300;

interface Listing extends DocumentsFilter {
  page: number;
  /** When this number grows, the same page is loaded again. */
  reloads: number;
}

/** The training documents of a kind, in pages of 100. The store holds the page that is shown. */
export function useDocumentsList(type: DocumentType) {
  const { state, dispatch } = useAppStateManager();
  const { activeWorkspaceID } = state;
  const [filter, setFilter] = useState(noFilter);
  const [listing, setListing] = useState<Listing>({ ...noFilter, page: 1, reloads: 0 });
  const [progress, setProgress] = useState<"loading" | "ready" | "failed">("loading");

  const [list] = useState(() =>
    debounce((newFilter: DocumentsFilter) => setListing((held) => ({ ...held, ...newFilter, page: 1 })), quietMs),
  );
  const place = `${activeWorkspaceID} ${type}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a waiting change ends with its kind and workspace
  useEffect(() => list.cancel, [list, place]);

  const [lastPlace, setLastPlace] = useState(place);
  if (lastPlace !== place) {
    // Another kind or workspace was opened, which has other topics and starts with its first page.
    setLastPlace(place);
    setFilter({ ...filter, selectedItems: [] });
    setListing({ ...listing, ...filter, selectedItems: [], page: 1 });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the store's handle is a new object at each drawing
  useEffect(() => {
    if (!activeWorkspaceID) return;
    // False once another request has followed.
    let isWanted = true;
    setProgress("loading");
    const { selectedItems, page, documentIdString, isValidationOnly } = listing;
    const chosen = (category: string) => selectedItems.filter((item) => item.category === category);
    const call = {
      workspaceID: activeWorkspaceID,
      page,
      entities: chosen("ner").map(({ label }) => label),
      intents: chosen("intent").map(({ label }) => label),
      topics: chosen("topic").map(({ id }) => id),
      documentIdString,
      type,
      scope: isValidationOnly ? "validation" : "training",
    };
    TrainingDataService.getDocumentsByWorkspace(call)
      .catch(() => ({ ok: false, data: null }))
      .then(({ ok, data }) => {
        if (!isWanted) return;
        dispatch("SET_TRAINING_DATA", ok ? data : null);
        setProgress(ok ? "ready" : "failed");
      });
    return () => {
      isWanted = false;
    };
  }, [activeWorkspaceID, type, listing]);

  // Clears the list of the last visit, which may be of another kind or workspace.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the screen is opened
  useEffect(() => dispatch("SET_TRAINING_DATA", null), []);

  return {
    progress,
    documents: state.trainingData?.data ?? [],
    totalResults: state.trainingData?.totalResults ?? 0,
    filter,
    changeFilter(change: Partial<DocumentsFilter>) {
      const changed = { ...filter, ...change };
      setFilter(changed);
      list(changed);
    },
    currentPage: listing.page,
    handlePageChange: (page: number) => setListing({ ...listing, page }),
    reload: (page = listing.page) => setListing((held) => ({ ...held, page, reloads: held.reloads + 1 })),
  };
}
