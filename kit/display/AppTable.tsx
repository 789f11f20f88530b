import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type PointerEvent, useState } from "react";
import type { MenuOption } from "./AppButtonMenu";
import css from "./AppTable.module.css";
import { AppTableRow } from "./AppTableRow";
import { TablePager } from "./TablePager";

export interface TableHeader {
  title: string;
  /** The column's share of the width; 1 when missing. A negligible one hides a column that carries data only. */
  width?: number;
  isNumeric?: boolean;
  isAction?: boolean;
}

/** The texts of a row. They fill its cells in their order, so no name may look like a number: those move to the front. */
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

  const hasMenu = Boolean(
    props.showDropDownMenuForActions ||
      props.handleDocumentSelection ||
      props.handleDocumentAction ||
      props.handleDocumentDeletion,
  );

  function columnStyle(position: number): CSSProperties {
    const isLast = position === headers.length - 1;
    if (isLast && actionButtons) return { flex: `0 0 ${Math.max(marginRightBeforeActions, menuWidth)}px` };
    // Shares that add up to less than 1 would leave a part of the row empty.
    const share = (headers[position]?.width || 1) * 1000;
    return { flex: `${share} 1 0`, minWidth: isLast && hasMenu ? menuWidth : 0 };
  }

  return (
    <table className={css.table} style={props.style} onPointerOver={showCutText}>
      <thead className={css.head}>
        <tr className={css.row}>
          {headers.map((header, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
            <th key={position} className={css.cell} style={columnStyle(position)}>
              <AppText className={css.text} fontWeight="bold">
                {header.title}
              </AppText>
            </th>
          ))}
        </tr>
      </thead>
      <tbody className={css.body}>
        {shownItems.map((item, position) => (
          <AppTableRow
            key={String((item as TableItem).id ?? firstIndex + position)}
            item={item}
            columnCount={headers.length}
            columnStyle={columnStyle}
            isHoverable={isRowHoverable}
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
        ))}
      </tbody>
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
