import { useToast } from "@kit/windows/toast/ToastProvider";
import { type RecordListName, type RecordOf, useRecordList } from "@page/state/useRecordList";
import type { SaveOutcome } from "./RecordSection";
import { Refusal } from "./useRecordDeletion";

/**
 * Saves from the form of a record: what `write` gives enters the store, and the section tells how it has ended. A
 * `Refusal` is said in the window, which stays open.
 */
export function useRecordSave<Name extends RecordListName>(name: Name, onSaved: (outcome: SaveOutcome) => void) {
  const { put } = useRecordList(name);
  const toast = useToast();
  return async (write: () => Promise<RecordOf<Name>>) => {
    try {
      put(await write());
      onSaved("success");
    } catch (error) {
      if (error instanceof Refusal) return void toast.show(error.message, { type: "danger" });
      // The message alone: a request may carry what nobody shall read in a log.
      console.error(`Error saving a record of ${name}:`, (error as Error).message);
      onSaved("error");
    }
  };
}
