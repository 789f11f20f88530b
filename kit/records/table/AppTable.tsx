import type { MenuEntry } from "@kit/buttons/AppButtonMenu";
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
  /** The column's share of the width, by default 1. Less than 0.001 hides a column that only carries data. */
  width?: number;
  /** Aligns numbers at the right. */
  isNumeric?: boolean;
  /** Draws the texts in grey, because other columns are more important. */
  isSecondary?: boolean;
  /**
   * How the column is shown on a phone. "secondLine" puts it below the row's other texts, over the full width. "small"
   * makes it as wide as its text, so that the next column becomes the row's main one.
   */
  onPhone?: "hidden" | "secondLine" | "small";
  isAction?: boolean;
}

/**
 * The texts of a row, in the order of its cells. No property may have a number as its name, because JavaScript moves
 * such properties to the front. The texts are not translated: an agent called "Training" keeps its name.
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
  /** Reserves the last column for the menus of the rows. `marginRightBeforeActions` is its smallest width. */
  actionButtons?: boolean;
  marginRightBeforeActions?: number;
  showDropDownMenuForActions?: boolean;
  /** The entries in the menu of every row. Without them, each of the handlers below adds an entry of its own. */
  actions?: readonly MenuEntry[];
  // biome-ignore lint/suspicious/noExplicitAny: the caller chose the type of its ids
  onActionItemPress?: (id: any, item: Item, index: number) => void;
  onClickMainAction?: (item: Item, index: number) => void;
  mainActionLabel?: string;
  handleDocumentSelection?: (selection: TableSelection<Item>) => void;
  handleDocumentAction?: (selection: TableSelection<Item>) => void;
  handleDocumentDeletion?: (item: Item, index: number) => void;
  /** These decide whether an item's menu contains the entry of a handler. */
  isItemEditable?: (item: Item) => boolean;
  isItemActionable?: (item: Item) => boolean;
  isItemDeletable?: (item: Item) => boolean;
  /** Gives the icon of the entry "Action" for an item. `mapSelectionIconWithStatus` gives that of "Edit". */
  mapIconWithStatus?: (item: Item) => IconDefinition;
  mapSelectionIconWithStatus?: (item: Item) => IconDefinition;
  customEditIcon?: IconDefinition;
  customActionIcon?: IconDefinition;
  customDeleteIcon?: IconDefinition;
  actionButtonStyle?: CSSProperties;
  actionButtonMenuItemStyle?: CSSProperties;
  actionButtonWrapperStyles?: CSSProperties;
  isRowHoverable?: boolean;
  /** Called for a press on a row outside its menu. The menu must offer the same action for the keyboard. */
  onRowPress?: (item: Item, index: number) => void;
  showPagination?: boolean;
  itemsPerPage?: number;
}

/** Records in rows, each with a menu of actions. `showPagination` divides a long list into pages. */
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
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is identified by its position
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

/** Whether a column only carries data for the handlers, such as an id, and isn't shown. */
const isDataOnly = (header: TableHeader) => shareOf(header) < 1;

/**
 * The assumed length of a component that a cell shows in place of a text. Most are a status, such as "Dataset ready".
 */
const statusLength = 13;

/** The length of the longest text in each column, in characters. Only the first 100 rows are looked at. */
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

/** The React keys of the rows. An id that is blank or occurs twice can't be used. */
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

function ownActions<Item extends object>(props: AppTableProps<Item>, item: Item): MenuEntry[] {
  const editIcon = props.customEditIcon ?? props.mapSelectionIconWithStatus?.(item) ?? Assets.icons.edit;
  const actionIcon = props.customActionIcon ?? props.mapIconWithStatus?.(item) ?? Assets.icons.activeModel;
  const options: MenuEntry[] = [];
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

/** Shows a text in full under the pointer when the column cuts it. */
function showCutText({ target }: PointerEvent) {
  const text = (target as Element).closest<HTMLElement>(`.${css.text}`);
  if (text) text.title = text.scrollWidth > text.clientWidth ? (text.textContent ?? "") : "";
}
