import { useToast } from "@kit/windows/toast/ToastProvider";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type RecordListName, type RecordOf, useRecordList } from "@page/state/useRecordList";
import { useEffect, useRef, useState } from "react";

export interface RecordLoading<Item> {
  /** Reads the workspace's records. Without it the section shows what the store holds. */
  load?: (workspaceID: string) => Promise<Item[]>;
  /** What is loaded, for the log: "jobs". */
  recordsName?: string;
  /** A list that could not be read is emptied; otherwise it stays as it was. */
  isEmptiedByFailure?: boolean;
  /** Shown when the list could not be read. */
  loadFailedCaption?: string;
}

interface Reading {
  /** The workspace. */
  of?: string;
  hasEnded: boolean;
  hasFailed?: boolean;
}

/** Keeps a list of the store in step with the workspace, and reads it again on request. */
export function useLoadedRecords<Name extends RecordListName>(
  name: Name,
  { load, recordsName = name, isEmptiedByFailure, loadFailedCaption }: RecordLoading<RecordOf<Name>>,
) {
  const { state } = useAppStateManager();
  const { replaceAll } = useRecordList(name);
  const toast = useToast();
  const { activeWorkspaceID } = state;
  const [reading, setReading] = useState<Reading>({ hasEnded: false });
  const lastReading = useRef<object>(null);

  async function reload() {
    const workspaceID = state.activeWorkspaceID;
    if (!load || !workspaceID) return;
    const ownReading = {};
    lastReading.current = ownReading;
    // The answer for a workspace that was left, or an older answer, is no longer wanted.
    const isWanted = () => lastReading.current === ownReading && state.activeWorkspaceID === workspaceID;
    setReading({ of: workspaceID, hasEnded: false });
    let hasFailed = false;
    try {
      const records = await load(workspaceID);
      if (isWanted()) replaceAll(records);
    } catch (error) {
      hasFailed = true;
      console.error(`Error loading ${recordsName}:`, error);
      if (!isWanted()) return;
      if (isEmptiedByFailure) replaceAll([]);
      if (loadFailedCaption) toast.show(loadFailedCaption, { type: "danger" });
    } finally {
      if (lastReading.current === ownReading) setReading({ of: workspaceID, hasEnded: true, hasFailed });
    }
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the workspace alone decides when to read
  useEffect(() => {
    void reload();
    return () => {
      lastReading.current = null;
    };
  }, [activeWorkspaceID]);

  // Until then the store may hold the records of the workspace that was left.
  const isRead = reading.hasEnded && reading.of === activeWorkspaceID;
  return { isLoading: load !== undefined && !isRead, hasFailed: reading.hasFailed, reload };
}
