import { useToast } from "@kit/windows/toast/ToastProvider";
import { DeletedRecord } from "@page/data/services/recordOperations";
import { type ListedRecord, type RecordListName, useRecordList } from "@page/state/useRecordList";
import type { SaveOutcome } from "./RecordSection";
import { Refusal } from "./useRecordDeletion";

export const deletedCaption =
  "Somebody has deleted this record, so it can't be saved. Your words stay here until you close the window.";

/**
 * Saves the form of a record: puts the record that `write` resolves to into the store and tells the section how it
 * ended. When `write` throws a `Refusal`, its message is shown in place of the section's.
 */
export function useRecordSave<Name extends RecordListName>(name: Name, onSaved: (outcome: SaveOutcome) => void) {
  const { put, remove } = useRecordList(name);
  const toast = useToast();
  return async (write: () => Promise<ListedRecord<Name>>) => {
    try {
      put(await write());
      onSaved("success");
    } catch (error) {
      if (error instanceof Refusal) return void toast.show(error.message, { type: "danger" });
      if (error instanceof DeletedRecord) {
        remove(error.id);
        return void toast.show(deletedCaption, { type: "danger" });
      }
      // Logs the message only, because the error may hold the request with a secret in it.
      console.error(`Error saving a record of ${name}:`, (error as Error).message);
      onSaved("error");
    }
  };
}
