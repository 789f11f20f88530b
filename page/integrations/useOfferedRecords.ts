import type { VersionedRecord } from "@page/data/model/notation";
import { wholeList } from "@page/data/services/recordOperations";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useState } from "react";

/**
 * Loads the records that can be chosen in a form's field. Until they are loaded the list is empty, and the field keeps
 * its value.
 */
export function useOfferedRecords<R extends VersionedRecord>(
  name: string,
  list: Parameters<typeof wholeList<R>>[0],
  onRead?: (records: R[]) => void,
): R[] {
  const { activeWorkspaceID } = useAppStateManager().state;
  const [read, setRead] = useState<{ of?: string; records: R[] }>({ records: [] });
  const readList = useEffectEvent((workspaceID: string) => wholeList<R>(list)(workspaceID));
  const take = useEffectEvent((records: R[]) => {
    setRead({ of: activeWorkspaceID, records });
    onRead?.(records);
  });
  const reportFailure = useEffectEvent((error: unknown) => console.error(`Error loading ${name}:`, error));

  useEffect(() => {
    if (activeWorkspaceID) return readUntilKnown(() => readList(activeWorkspaceID), take, reportFailure);
  }, [activeWorkspaceID]);
  return read.of === activeWorkspaceID ? read.records : [];
}
