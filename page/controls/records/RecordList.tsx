import { LoadingOverlay } from "@kit/controls/LoadingOverlay";
import { AppPagination } from "@kit/display/AppPagination";
import { AppPlaceholderView } from "@kit/display/AppPlaceholderView";
import { AppTable, type AppTableProps, type TableItem } from "@kit/display/AppTable";
import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import { useState } from "react";
import { ChoiceModal, type ChoiceModalProps } from "./ChoiceModal";

type DeletionTexts = Pick<ChoiceModalProps, "caption" | "subCaption" | "confirmCaption" | "cancelCaption">;

/** The text keys of the question before a record of a kind is deleted, as in "job". */
export const deletionTextsOf = (kind: string): DeletionTexts => ({
  caption: `${kind}ItemCancelCaption`,
  subCaption: `${kind}ItemCancelSubCaption`,
  confirmCaption: `${kind}ItemDeleteConfirmation`,
  cancelCaption: `${kind}ItemCancelConfirmation`,
});

export interface RecordListProps<Item extends { id: string }> {
  /** What is left of the records after the search. */
  records: readonly Item[];
  headers: AppTableProps["headers"];
  /** The texts of a record's row, in the order of the headers. */
  rowOf: (record: Item) => TableItem;
  isLoading?: boolean;
  loadingCaption?: string;
  /** What to do while there are no records. */
  emptyCaption?: string;
  /** The label of the menu beside each row; a press on it edits. */
  mainActionLabel?: string;
  onEdit: (record: Item) => void;
  deletionTexts: DeletionTexts;
  /** Called once the user has confirmed. */
  onDelete: (record: Item) => void;
}

const pageSize = 50;

/** The records of a settings section: a table in pages, each row with "Edit" and "Delete". */
export function RecordList<Item extends { id: string }>({
  records,
  headers,
  rowOf,
  isLoading = false,
  loadingCaption,
  emptyCaption,
  mainActionLabel = "View",
  onEdit,
  deletionTexts,
  onDelete,
}: RecordListProps<Item>) {
  const [chosenPage, setPage] = useState(1);
  const [recordToDelete, setRecordToDelete] = useState<Item>();
  // A search may leave fewer pages than the one that is open.
  const page = Math.min(chosenPage, Math.max(1, Math.ceil(records.length / pageSize)));
  const recordOfRow = new Map<object, Item>(
    records.slice((page - 1) * pageSize, page * pageSize).map((record) => [rowOf(record), record]),
  );

  if (isLoading) {
    return (
      <AppView style={{ minHeight: 250 }}>
        <LoadingOverlay caption={loadingCaption} />
      </AppView>
    );
  }
  if (records.length === 0) {
    return (
      <AppPlaceholderView
        icon={Assets.icons.orbit}
        size={30}
        mainCaption="EmptyPlaceholder"
        subCaption={emptyCaption}
        wrapperStyle={{ height: 250 }}
      />
    );
  }
  return (
    <AppView>
      <AppTable
        headers={headers}
        items={[...recordOfRow.keys()]}
        style={{ maxHeight: "calc(100vh - 120px)" }}
        mainActionLabel={mainActionLabel}
        handleDocumentSelection={({ item }) => onEdit(recordOfRow.get(item) as Item)}
        handleDocumentDeletion={(item) => setRecordToDelete(recordOfRow.get(item))}
      />
      <AppPagination
        totalCount={records.length}
        pageSize={pageSize}
        currentPage={page}
        onPageChange={setPage}
        wrapperStyle={{ alignSelf: "end" }}
      />
      <ChoiceModal
        showChoice={recordToDelete !== undefined}
        setShowChoice={() => setRecordToDelete(undefined)}
        {...deletionTexts}
        onCancelButtonPress={() => setRecordToDelete(undefined)}
        onConfirmButtonPress={() => {
          setRecordToDelete(undefined);
          if (recordToDelete) onDelete(recordToDelete);
        }}
      />
    </AppView>
  );
}
