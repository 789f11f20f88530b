import type { VersionedRecord } from "@page/data/model/notation";
import { mergeRead } from "@page/data/records";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { type RecordOf, useRecordList } from "@page/state/useRecordList";
import { workspaceLists } from "@page/state/workspaceLists";
import { useRef } from "react";

type RunList = "trainingLogs" | "batchLogs";

const none = { id: "", workspaceID: "" };

/**
 * Starts runs that cost money: none beside another one, of which this page may not know yet, and none twice when the
 * platform's reply was lost. Gives false when another run is under way, and rejects when nothing was started.
 */
export function useRunCreation<Name extends RunList>(name: Name, isUnderWay: (run: RecordOf<Name>) => boolean) {
  type Run = RecordOf<Name> & VersionedRecord;
  const { state } = useAppStateManager();
  const { newest, replaceAll, put } = useRecordList(name);
  /** A second attempt goes on with the first one's id: it may have come through unheard. */
  const begun = useRef(none);

  async function readRuns(workspaceID: string) {
    const before = newest() as Run[];
    const runs = (await workspaceLists[name](workspaceID)) as Run[];
    if (state.activeWorkspaceID === workspaceID) replaceAll(mergeRead(runs, before, newest() as Run[]));
    return runs;
  }

  return async (create: (id: string) => Promise<RecordOf<Name>>): Promise<boolean> => {
    const workspaceID = state.activeWorkspaceID ?? "";
    if (begun.current.workspaceID !== workspaceID) begun.current = { id: crypto.randomUUID(), workspaceID };
    const { id } = begun.current;
    const isStarted = (runs: readonly Run[]) => runs.some((run) => run.id === id);

    const runs = await readRuns(workspaceID).catch(() => newest() as Run[]);
    if (!isStarted(runs)) {
      if (runs.some(isUnderWay)) return false;
      try {
        put(await create(id));
      } catch (error) {
        if (!isStarted(await readRuns(workspaceID).catch(() => []))) throw error;
      }
    }
    begun.current = none;
    return true;
  };
}
