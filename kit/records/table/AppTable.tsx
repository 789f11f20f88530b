import type { MenuOption } from "@kit/buttons/AppButtonMenu";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type PointerEvent, useState } from "react";
import css from "./AppTable.module.css";
import { AppTableRow } from "./AppTableRow";
import { TablePager } from "./TablePager";
import { TableRows } from "./TableRows";
import { useKeptFocus } from "./useKeptFocus";

export interface TableHeader {
  title: string;
  /** The column's share of the width; 1 when missing. A negligible one hides a column that carries data only. */
  width?: number;
  /** Figures stand at the right, below each other. */
  isNumeric?: boolean;
  /** Second rank: grey, so that the eye finds the other columns first. */
  isSecondary?: boolean;
  /**
   * What becomes of the column on a phone. A second line stands under the row's other texts, over the full width; a
   * small one is as wide as its text and leaves the row's first place to the next.
   */
  onPhone?: "hidden" | "secondLine" | "small";
  isAction?: boolean;
}

/**
 * The texts of a row. They fill its cells in their order, so no name may look like a number: those move to the front.
 * They are shown as they stand: an agent called "Training" keeps its name.
 */
export type TableItem = Record<string, string | number | null | undefined>;

export interface TableSelection<Item> {
  id: string;
  type: string;
  item: Item;
  /** The row's place among all rows. */
  index: number;
}

export interface AppTableProps<Item extends object = TableItem> {
  headers: readonly TableHeader[];
  /** Empty entries are skipped. */
  items?: readonly (Item | null | undefined | false | "")[];
  style?: CSSProperties;
  /** Keeps the last column for the row's action control, at least this wide. */
  actionButtons?: boolean;
  marginRightBeforeActions?: number;
  showDropDownMenuForActions?: boolean;
  /** The menu of every row. Without it the handlers below bring their own entries. */
  actions?: readonly MenuOption[];
  // biome-ignore lint/suspicious/noExplicitAny: the caller chose the type of its ids
  onActionItemPress?: (id: any, item: Item, index: number) => void;
  onClickMainAction?: (item: Item, index: number) => void;
  mainActionLabel?: string;
  handleDocumentSelection?: (selection: TableSelection<Item>) => void;
  handleDocumentAction?: (selection: TableSelection<Item>) => void;
  handleDocumentDeletion?: (item: Item, index: number) => void;
  /** A handler's own entry is left out of the menu of an item that it does not suit. */
  isItemEditable?: (item: Item) => boolean;
  isItemActionable?: (item: Item) => boolean;
  isItemDeletable?: (item: Item) => boolean;
  /** Icon of the own entry "Action" by the item's status; `mapSelectionIconWithStatus` that of "Edit". */
  mapIconWithStatus?: (item: Item) => IconDefinition;
  mapSelectionIconWithStatus?: (item: Item) => IconDefinition;
  customEditIcon?: IconDefinition;
  customActionIcon?: IconDefinition;
  customDeleteIcon?: IconDefinition;
  actionButtonStyle?: CSSProperties;
  actionButtonMenuItemStyle?: CSSProperties;
  actionButtonWrapperStyles?: CSSProperties;
  isRowHoverable?: boolean;
  /** A press anywhere on a row but its menu, which has to offer the same for the keyboard. */
  onRowPress?: (item: Item, index: number) => void;
  showPagination?: boolean;
  itemsPerPage?: number;
}

/** Records in rows, each with a menu of actions. Lists longer than a page are cut by the caller or by the pager. */
export function AppTable<Item extends object = TableItem>(props: AppTableProps<Item>) {
  const { headers, actionButtons = false, marginRightBeforeActions = 60, isRowHoverable = true } = props;
  const { showPagination = false, itemsPerPage = 20 } = props;
  const items = (props.items ?? []).filter((item): item is Item => Boolean(item));
  const [chosenPage, setPage] = useState(0);
  const pageCount = Math.ceil(items.length / itemsPerPage);
  const page = Math.min(chosenPage, Math.max(0, pageCount - 1));
  const firstIndex = showPagination ? page * itemsPerPage : 0;
  const shownItems = showPagination ? items.slice(firstIndex, firstIndex + itemsPerPage) : items;
  const rowKeys = keysOf(shownItems);

  const hasMenu = Boolean(
    props.showDropDownMenuForActions ||
      props.handleDocumentSelection ||
      props.handleDocumentAction ||
      props.handleDocumentDeletion,
  );

  const longestTexts = longestTextsOf(headers, shownItems);
  const actionsWidth = actionButtons ? Math.max(marginRightBeforeActions, menuWidth) : hasMenu ? menuWidth : 0;
  const textHeaders = (actionsWidth ? headers.slice(0, -1) : headers).filter((header) => !isDataOnly(header));
  const columnCounts = {
    "--actions_width": `${actionsWidth}px`,
    "--text_columns": textHeaders.length || 1,
    "--text_columns_on_phone": textHeaders.filter(({ onPhone }) => onPhone !== "hidden").length || 1,
  } as CSSProperties;
  const columns = headers.map((header, position): TableColumn => {
    const isLast = position === headers.length - 1;
    const isReserved = isLast && actionButtons;
    const isForActions = isLast && actionsWidth > 0;
    return {
      "data-column": isForActions ? "actions" : isDataOnly(header) ? "data" : undefined,
      "data-numeric": header.isNumeric || undefined,
      "data-secondary": header.isSecondary || undefined,
      "data-phone": header.onPhone,
      style: {
        "--column_share": isReserved ? 0 : shareOf(header),
        "--column_width": isReserved ? `${actionsWidth}px` : 0,
        "--text_width": `${longestTexts[position]}ch + 20px`,
      } as CSSProperties,
    };
  });
  const rememberFocus = useKeptFocus();
  const hasTwoLines = headers.some(({ onPhone }) => onPhone === "secondLine");

  const drawRow = (item: Item, position: number) => (
    <AppTableRow
      key={rowKeys[position]}
      item={item}
      columns={columns}
      isHoverable={isRowHoverable}
      onPress={props.onRowPress && (() => props.onRowPress?.(item, firstIndex + position))}
      menu={
        hasMenu
          ? {
              mainActionLabel: props.mainActionLabel ?? "Edit",
              options: props.actions ?? ownActions(props, item),
              onClickMainAction: () => runMainAction(props, item, firstIndex + position),
              onClickMenuItem: (id) => runAction(props, id, item, firstIndex + position),
              labelStyle: props.actionButtonStyle,
              menuItemStyle: props.actionButtonMenuItemStyle,
              wrapperStyle: props.actionButtonWrapperStyles,
            }
          : undefined
      }
    />
  );

  return (
    <table
      className={css.table}
      data-two-lines={hasTwoLines || undefined}
      style={{ ...columnCounts, ...props.style }}
      onPointerOver={showCutText}
      onFocus={rememberFocus}
    >
      <thead className={css.head}>
        <tr className={css.row}>
          {headers.map((header, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
            <th key={position} className={css.cell} {...columns[position]}>
              <AppText className={css.text} fontWeight="bold">
                {header.title}
              </AppText>
            </th>
          ))}
        </tr>
      </thead>
      <TableRows items={shownItems} drawRow={drawRow} />
      {showPagination && (
        <tfoot className={css.body}>
          <tr className={css.body}>
            <TablePager
              page={page}
              pageCount={pageCount}
              label={`${firstIndex + 1}-${firstIndex + shownItems.length} of ${items.length}`}
              onPageChange={setPage}
            />
          </tr>
        </tfoot>
      )}
    </table>
  );
}

/** The place and look of a column's cells. */
export type TableColumn = { [mark: `data-${string}`]: string | boolean | undefined; style?: CSSProperties };

// Shares that add up to less than 1 would leave a part of the row empty.
const shareOf = (header: TableHeader) => (header.width || 1) * 1000;

/** Such a column carries an id for the handlers and is not meant to be read. */
const isDataOnly = (header: TableHeader) => shareOf(header) < 1;

/** Of the pieces that stand in a cell in place of a text: most are a status, such as "Dataset ready". */
const statusLength = 13;

/** In characters, for each column. A list of thousands is judged by its first rows. */
function longestTextsOf(headers: readonly TableHeader[], items: readonly object[]): number[] {
  const longest = headers.map(({ title }) => title.length);
  for (const item of items.slice(0, 100)) {
    Object.values(item).forEach((value, position) => {
      const length = typeof value === "object" && value ? statusLength : String(value ?? "").length;
      longest[position] = Math.max(longest[position] ?? 0, length);
    });
  }
  return longest;
}

/** An id that is blank or stands twice identifies no row. */
function keysOf(items: readonly object[]): string[] {
  const known = new Set<string>();
  return items.map((item, position) => {
    const id = String((item as TableItem).id ?? "").trim();
    if (!id || known.has(id)) return `row ${position}`;
    known.add(id);
    return `id ${id}`;
  });
}

const menuWidth = 90;

function ownActions<Item extends object>(props: AppTableProps<Item>, item: Item): MenuOption[] {
  const editIcon = props.customEditIcon ?? props.mapSelectionIconWithStatus?.(item) ?? Assets.icons.edit;
  const actionIcon = props.customActionIcon ?? props.mapIconWithStatus?.(item) ?? Assets.icons.activeModel;
  const options: MenuOption[] = [];
  if (props.handleDocumentSelection && props.isItemEditable?.(item) !== false) {
    options.push({ id: "EDIT", label: "Edit", icon: editIcon });
  }
  if (props.handleDocumentAction && props.isItemActionable?.(item) !== false) {
    options.push({ id: "ACTION", label: "Action", icon: actionIcon });
  }
  if (props.handleDocumentDeletion && props.isItemDeletable?.(item) !== false) {
    options.push({ id: "DELETE", label: "Delete", icon: props.customDeleteIcon ?? Assets.icons.delete });
  }
  return options;
}

function selectionOf<Item extends object>(item: Item, index: number): TableSelection<Item> {
  const { id, type } = item as { id: string; type: string };
  return { id, type, item, index };
}

function runMainAction<Item extends object>(props: AppTableProps<Item>, item: Item, index: number) {
  if (props.actions) props.onClickMainAction?.(item, index);
  else props.handleDocumentSelection?.(selectionOf(item, index));
}

function runAction<Item extends object>(props: AppTableProps<Item>, id: unknown, item: Item, index: number) {
  if (props.actions) props.onActionItemPress?.(id, item, index);
  else if (id === "EDIT") props.handleDocumentSelection?.(selectionOf(item, index));
  else if (id === "ACTION") props.handleDocumentAction?.(selectionOf(item, index));
  else if (id === "DELETE") props.handleDocumentDeletion?.(item, index);
}

/** A text that its column cuts can be read in full under the pointer. */
function showCutText({ target }: PointerEvent) {
  const text = (target as Element).closest<HTMLElement>(`.${css.text}`);
  if (text) text.title = text.scrollWidth > text.clientWidth ? (text.textContent ?? "") : "";
}
