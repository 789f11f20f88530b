import { AppPagination } from "@kit/display/AppPagination";
import { AppPlaceholderView } from "@kit/display/AppPlaceholderView";
import { AppTable, type AppTableProps, type TableItem } from "@kit/display/AppTable";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppText } from "@kit/text/AppText";
import css from "./RecordList.module.css";

interface RecordAction<Item> {
  id: string;
  label: string;
  icon: IconDefinition;
  onPress: (record: Item) => void;
}

export interface RecordListProps<Item extends { id: string }> {
  /** What is left of the records after the search. */
  records: readonly Item[];
  headers: AppTableProps["headers"];
  /** The texts of a record's row, in the order of the headers. */
  rowOf: (record: Item) => TableItem | undefined;
  /** Counted from 1. After a search or a deletion the last page that has rows is shown. */
  page: number;
  onPageChange: (page: number) => void;
  /** What to do while there are no records. */
  emptyCaption?: string;
  /** The label of the menu beside each row; a press on it edits. */
  mainActionLabel?: string;
  /** What the menu offers between "Edit" and "Delete". */
  furtherActions?: readonly RecordAction<Item>[];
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
  furtherActions = [],
  onEdit,
  onDelete,
}: RecordListProps<Item>) {
  const page = Math.min(chosenPage, Math.max(1, Math.ceil(records.length / pageSize)));
  const firstIndex = (page - 1) * pageSize;
  const shownRecords = records.slice(firstIndex, firstIndex + pageSize);
  const recordOfRow = new Map(shownRecords.map((record) => [rowOf(record), record]));
  const actions: RecordAction<Item>[] = [
    { id: "EDIT", label: "Edit", icon: Assets.icons.edit, onPress: onEdit },
    ...furtherActions,
    { id: "DELETE", label: "Delete", icon: Assets.icons.delete, onPress: onDelete },
  ];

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
        showDropDownMenuForActions
        actions={actions}
        onClickMainAction={(row) => onEdit(recordOfRow.get(row) as Item)}
        onActionItemPress={(pressed, row) =>
          actions.find(({ id }) => id === pressed)?.onPress(recordOfRow.get(row) as Item)
        }
      />
      {records.length > pageSize && (
        <div className={css.foot}>
          <AppText preventTranslation className={css.count}>
            {`${firstIndex + 1}–${firstIndex + shownRecords.length} of ${records.length}`}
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
