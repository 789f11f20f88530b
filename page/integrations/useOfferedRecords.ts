import type { VersionedRecord } from "@page/data/model/notation";
import { withoutDeleted } from "@page/data/records";
import { allPages } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useState } from "react";

type Page<R> = ReturnType<Parameters<typeof allPages<R>>[0]>;

/** Records of the workspace among which a form lets choose. Without an answer it offers none, and keeps what is chosen. */
export function useOfferedRecords<R extends VersionedRecord>(
  name: string,
  readPage: (workspaceID: string, nextToken?: string) => Page<R>,
  onRead?: (records: R[]) => void,
): R[] {
  const { activeWorkspaceID } = useAppStateManager().state;
  const [records, setRecords] = useState<R[]>([]);
  const read = useEffectEvent((workspaceID: string) => allPages((next) => readPage(workspaceID, next)));
  const take = useEffectEvent((answer: R[]) => {
    const offered = withoutDeleted(answer);
    setRecords(offered);
    onRead?.(offered);
  });
  const reportFailure = useEffectEvent((error: unknown) => console.error(`Error loading ${name}:`, error));

  useEffect(() => {
    if (!activeWorkspaceID) return;
    let isWanted = true;
    read(activeWorkspaceID).then((answer) => isWanted && take(answer), reportFailure);
    return () => {
      isWanted = false;
    };
  }, [activeWorkspaceID]);
  return records;
}
