import { useToast } from "@kit/windows/toast/ToastProvider";
import { DeletedRecord } from "@page/data/services/recordOperations";
import { type ListedRecord, type RecordListName, useRecordList } from "@page/state/useRecordList";
import { useRef, useState } from "react";
import { ChoiceModal, type ChoiceModalProps } from "../ChoiceModal";

type DeletionTexts = Pick<
  ChoiceModalProps,
  "caption" | "subCaption" | "confirmCaption" | "cancelCaption" | "confirmButtonLabel"
>;

/** The text keys of the question before a deletion, for a kind of record such as "job". */
export const deletionTextsOf = (kind: string): DeletionTexts => ({
  caption: `${kind}ItemCancelCaption`,
  subCaption: `${kind}ItemCancelSubCaption`,
  confirmCaption: `${kind}ItemDeleteConfirmation`,
  cancelCaption: `${kind}ItemCancelConfirmation`,
});

/** Thrown by a save or a deletion that must not happen now. Its message is shown in place of the general one. */
export class Refusal extends Error {}

export interface RecordDeletion<Item> {
  deletionTexts: DeletionTexts;
  /** Says why a record can't be deleted now. The reason is shown in place of the question. */
  deletionRefusalOf?: (record: Item) => string | undefined;
  deleteRecord: (record: Item, origin: "table" | "form") => Promise<unknown>;
  deletedCaption: string;
  deletionFailedCaption: string;
  /** The message after a deletion from the record's own form. */
  formDeletedCaption?: string;
  formDeletionFailedCaption?: string;
}

/** Deletes records of one of the store's lists and shows how that ended. A deletion from the table asks first. */
export function useRecordDeletion<Name extends RecordListName>(name: Name, props: RecordDeletion<ListedRecord<Name>>) {
  type Item = ListedRecord<Name>;
  const { remove } = useRecordList(name);
  const toast = useToast();
  const [asked, setAsked] = useState<Item>();
  const leavingIds = useRef(new Set<string>());

  async function deleteRecord(record: Item, origin: "table" | "form"): Promise<boolean> {
    // A second press must not report that the record is missing.
    if (leavingIds.current.has(record.id)) return false;
    leavingIds.current.add(record.id);
    const isFromForm = origin === "form";
    try {
      await props.deleteRecord(record, origin).catch((error) => {
        // A colleague has already deleted the record, which is no failure.
        if (!(error instanceof DeletedRecord)) throw error;
      });
      remove(record.id);
      toast.show((isFromForm && props.formDeletedCaption) || props.deletedCaption, {
        id: `delete ${record.id}`,
        type: "success",
      });
      return true;
    } catch (error) {
      const isRefused = error instanceof Refusal;
      if (!isRefused) console.error("Error deleting the record:", error);
      const failedCaption = (isFromForm && props.formDeletionFailedCaption) || props.deletionFailedCaption;
      toast.show(isRefused ? error.message : failedCaption, { id: `delete ${record.id}`, type: "danger" });
      return false;
    } finally {
      leavingIds.current.delete(record.id);
    }
  }

  function askToDelete(record: Item) {
    const refusal = props.deletionRefusalOf?.(record);
    if (refusal) toast.show(refusal, { type: "danger" });
    else setAsked(record);
  }

  return {
    /** Resolves to true once the record is deleted. */
    deleteFromForm: (record: Item) => deleteRecord(record, "form"),
    askToDelete,
    question: (
      <ChoiceModal
        showChoice={asked !== undefined}
        setShowChoice={() => setAsked(undefined)}
        {...props.deletionTexts}
        onCancelButtonPress={() => setAsked(undefined)}
        onConfirmButtonPress={() => {
          setAsked(undefined);
          if (asked) void deleteRecord(asked, "table");
        }}
      />
    ),
  };
}
