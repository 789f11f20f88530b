import { useMemo } from "react";
import { type AppAction, type AppState, actionOf, type PayloadOf } from "./AppState";
import { useAppStateManager } from "./useAppStateManager";

/** The store's lists of records. */
export type RecordListName = {
  [Name in keyof AppState]-?: NonNullable<AppState[Name]> extends { id: string }[] ? Name : never;
}[keyof AppState];

/** A record of one of these lists. */
export type ListedRecord<Name extends RecordListName> = NonNullable<AppState[Name]>[number];

/** One of the store's lists, with functions that change single records. Each change starts from the newest list. */
export function useRecordList<Name extends RecordListName>(name: Name) {
  type Item = ListedRecord<Name>;
  const { state, dispatch } = useAppStateManager();
  const changes = useMemo(() => {
    const newest = () => (state[name] ?? []) as Item[];
    const replaceAll = (records: Item[]) =>
      dispatch(actionOf(name) as AppAction, records as unknown as PayloadOf<AppAction>);
    return {
      newest,
      replaceAll,
      /**
       * Replaces the record with the same id, or adds it at the end. A record of a workspace that the user has left is
       * ignored.
       */
      put(record: Item) {
        const { workspaceID } = record as { workspaceID?: string | null };
        if (workspaceID && workspaceID !== state.activeWorkspaceID) return;
        const records = newest();
        const isHeld = records.some(({ id }) => id === record.id);
        replaceAll(isHeld ? records.map((held) => (held.id === record.id ? record : held)) : [...records, record]);
      },
      remove: (id: string) => replaceAll(newest().filter((held) => held.id !== id)),
    };
  }, [state, dispatch, name]);
  return { records: (state[name] ?? []) as Item[], ...changes };
}
