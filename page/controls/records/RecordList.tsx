import { AppPagination } from "@kit/display/AppPagination";
import { AppPlaceholderView } from "@kit/display/AppPlaceholderView";
import { AppTable, type AppTableProps, type TableItem } from "@kit/display/AppTable";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import css from "./RecordList.module.css";

export interface RecordListProps<Item extends { id: string }> {
  /** What is left of the records after the search. */
  records: readonly Item[];
  headers: AppTableProps["headers"];
  /** The texts of a record's row, in the order of the headers. */
  rowOf: (record: Item) => TableItem;
  /** Counted from 1. After a search or a deletion the last page that has rows is shown. */
  page: number;
  onPageChange: (page: number) => void;
  /** What to do while there are no records. */
  emptyCaption?: string;
  /** The label of the menu beside each row; a press on it edits. */
  mainActionLabel?: string;
  onEdit: (record: Item) => void;
  onDelete: (record: Item) => void;
}

const pageSize = 50;

/** The records of a section: a table in pages, each row with "Edit" and "Delete". */
export function RecordList<Item extends { id: string }>({
  records,
  headers,
  rowOf,
  page: chosenPage,
  onPageChange,
  emptyCaption,
  mainActionLabel = "View",
  onEdit,
  onDelete,
}: RecordListProps<Item>) {
  const page = Math.min(chosenPage, Math.max(1, Math.ceil(records.length / pageSize)));
  const firstIndex = (page - 1) * pageSize;
  const recordOfRow = new Map<object, Item>(
    records.slice(firstIndex, firstIndex + pageSize).map((record) => [rowOf(record), record]),
  );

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
    <>
      <AppTable
        headers={headers}
        items={[...recordOfRow.keys()]}
        style={{ flex: "0 1 auto", minHeight: 0 }}
        mainActionLabel={mainActionLabel}
        handleDocumentSelection={({ item }) => onEdit(recordOfRow.get(item) as Item)}
        handleDocumentDeletion={(item) => onDelete(recordOfRow.get(item) as Item)}
      />
      {records.length > pageSize && (
        <div className={css.foot}>
          <AppText preventTranslation className={css.count}>
            {`${firstIndex + 1}–${firstIndex + recordOfRow.size} of ${records.length}`}
          </AppText>
          <AppPagination
            totalCount={records.length}
            pageSize={pageSize}
            currentPage={page}
            onPageChange={onPageChange}
          />
        </div>
      )}
    </>
  );
}
