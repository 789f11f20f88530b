import { useToast } from "@kit/windows/toast/ToastProvider";
import type { ListReader } from "@page/data/services/recordOperations";
import type { ListState } from "@page/state/AppState";
import { readList, readListOnce } from "@page/state/readList";
import { useAppStateManager } from "@page/state/useAppStateManager";
import type { ListedRecord, RecordListName } from "@page/state/useRecordList";
import { workspaceLists } from "@page/state/workspaceLists";
import { useEffect } from "react";

export interface RecordLoading<Item> {
  /** Reads the workspace's records. Without it the section shows the list that was loaded with the workspace. */
  load?: ListReader<Item>;
  /** The records' name in the log, such as "jobs". */
  recordsName?: string;
  /** Shown when the list could not be read. */
  loadFailedCaption?: string;
}

/** Loads a list of the store again whenever the workspace changes, and on request. */
export function useLoadedRecords<Name extends RecordListName>(
  name: Name,
  { load, recordsName = name, loadFailedCaption }: RecordLoading<ListedRecord<Name>>,
) {
  const store = useAppStateManager();
  const { activeWorkspaceID, listStates } = store.state;
  const toast = useToast();

  const readHere = load ?? (workspaceLists as { [Name in RecordListName]?: ListReader<ListedRecord<Name>> })[name];
  const logFailure = (error: unknown) => console.error(`Error loading ${recordsName}:`, error);
  const sayFailure = () => loadFailedCaption && toast.show(loadFailedCaption, { type: "danger" });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another workspace needs another list
  useEffect(() => {
    if (!load) return;
    let isTold = false;
    return readList(store, name, load, (error) => {
      logFailure(error);
      if (!isTold) sayFailure();
      isTold = true;
    });
  }, [activeWorkspaceID]);

  return {
    listState: (listStates[name] ?? "loading") as ListState,
    async reload() {
      try {
        if (readHere) await readListOnce(store, name, readHere);
      } catch (error) {
        logFailure(error);
        sayFailure();
      }
    },
  };
}
