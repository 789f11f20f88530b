/*
 * Draws records in a column by handing each item and its index to the caller's `renderItem`. Lists
 * under 100 items are mapped straight to rows, and longer ones go through `Virtualizer` with the
 * same `drawRow`. `Virtualizer` follows the scrolling of the outer view through the `list` ref.
 */
import { AppView, type AppViewProps } from "@kit/foundation/AppView";
import { classNames } from "@kit/foundation/classNames";
import { type CSSProperties, Fragment, type ReactNode, useRef } from "react";
import { Virtualizer } from "virtua";
import css from "./AppList.module.css";

export interface AppListProps<Item> extends Omit<AppViewProps, "children" | "ref"> {
  items?: readonly Item[];
  /** The name of the property that identifies a row, not a function. */
  keyExtractor?: keyof Item & string;
  renderItem?: (row: { item: Item; index: number }) => ReactNode;
  isSeparatorVisible?: boolean;
  separatorHeight?: number;
  contentContainerStyle?: CSSProperties;
}

/** A list this long draws only the rows in sight. */
const longListLength = 100;

/** A scrolling column of records. */
export function AppList<Item>({
  items = [],
  keyExtractor,
  renderItem,
  isSeparatorVisible = false,
  separatorHeight = 1,
  contentContainerStyle,
  className,
  ...rest
}: AppListProps<Item>) {
  const list = useRef<HTMLDivElement>(null);
  // `??` falls back to the index for a missing key only, so an id of 0 stays 0. A line belongs to
  // the row below it, so three rows get two lines.
  const drawRow = (item: Item, index: number) => (
    <Fragment key={String((keyExtractor && item[keyExtractor]) ?? index)}>
      {isSeparatorVisible && index > 0 && <div className={css.separator} style={{ height: separatorHeight }} />}
      {renderItem?.({ item, index })}
    </Fragment>
  );
  // `ref` comes after `rest`, so nothing in there can replace the ref that `Virtualizer` needs.
  return (
    <AppView className={classNames(css.list, className)} {...rest} ref={list}>
      <AppView className={css.content} style={contentContainerStyle}>
        {items.length < longListLength ? (
          items.map(drawRow)
        ) : (
          <Virtualizer data={items} scrollRef={list}>
            {drawRow}
          </Virtualizer>
        )}
      </AppView>
    </AppView>
  );
}
