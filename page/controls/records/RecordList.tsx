import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppPagination } from "@kit/records/AppPagination";
import { AppTable, type AppTableProps } from "@kit/records/table/AppTable";
import { AppText } from "@kit/text/AppText";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { FailedList } from "./FailedList";
import css from "./RecordList.module.css";

interface RecordAction<Item> {
  id: string;
  label: string;
  icon: IconDefinition;
  onPress: (record: Item) => void;
}

export interface RecordListProps<Item extends { id: string }> {
  /** The records that the search has found. */
  records: readonly Item[];
  headers: AppTableProps["headers"];
  /** What the cells of a record's row show, in the order of the headers. */
  rowOf: (record: Item) => object | undefined;
  /** Counted from 1. When the page has no rows any more, the last one with rows is shown. */
  page: number;
  pageSize?: number;
  /** Keeps showing the chosen page when it has no rows any more. */
  isPageKept?: boolean;
  onPageChange: (page: number) => void;
  /** Tells the user what to do while there are no records. */
  emptyCaption?: string;
  /** Given when the records could not be read. The list then offers to try again. */
  onRetry?: () => void;
  /** The label of the menu beside each row. A press on the label or on the row opens the record. */
  mainActionLabel?: string;
  /** What the menu offers between "Edit" and "Delete". */
  furtherActions?: readonly RecordAction<Item>[];
  onEdit: (record: Item) => void;
  onDelete: (record: Item) => void;
  deletionIcon?: IconDefinition;
  tableStyle?: AppTableProps["style"];
}

/** The records of a section: a table in pages, each row with "Edit" and "Delete". */
export function RecordList<Item extends { id: string }>({
  records,
  headers,
  rowOf,
  page: chosenPage,
  pageSize = 50,
  isPageKept = false,
  onPageChange,
  emptyCaption,
  onRetry,
  mainActionLabel = "View",
  furtherActions = [],
  onEdit,
  onDelete,
  deletionIcon = Assets.icons.delete,
  tableStyle,
}: RecordListProps<Item>) {
  const pageCount = Math.max(1, Math.ceil(records.length / pageSize));
  const page = isPageKept ? chosenPage : Math.min(chosenPage, pageCount);
  const firstIndex = (page - 1) * pageSize;
  const shownRecords = records.slice(firstIndex, firstIndex + pageSize);
  const recordOfRow = new Map(shownRecords.map((record) => [rowOf(record), record]));
  const actions: RecordAction<Item>[] = [
    { id: "EDIT", label: "Edit", icon: Assets.icons.edit, onPress: onEdit },
    ...furtherActions,
    { id: "DELETE", label: "Delete", icon: deletionIcon, onPress: onDelete },
  ];

  if (records.length === 0 && onRetry) return <FailedList onRetry={onRetry} />;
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
        style={{ flex: "0 1 auto", minHeight: 0, ...tableStyle }}
        mainActionLabel={mainActionLabel}
        showDropDownMenuForActions
        actions={actions}
        onClickMainAction={(row) => onEdit(recordOfRow.get(row) as Item)}
        onRowPress={(row) => onEdit(recordOfRow.get(row) as Item)}
        onActionItemPress={(pressed, row) =>
          actions.find(({ id }) => id === pressed)?.onPress(recordOfRow.get(row) as Item)
        }
      />
      {Math.max(page, pageCount) > 1 && (
        <div className={css.foot}>
          <AppText preventTranslation className={css.count}>
            {shownRecords.length > 0 && `${firstIndex + 1}–${firstIndex + shownRecords.length} of ${records.length}`}
          </AppText>
          <AppPagination
            // The pages include the chosen one when it is empty. Otherwise nobody could leave it.
            totalCount={Math.max(records.length, firstIndex + 1)}
            pageSize={pageSize}
            currentPage={page}
            onPageChange={onPageChange}
          />
        </div>
      )}
    </>
  );
}
