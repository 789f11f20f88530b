import { type ReactNode, useEffect, useRef, useState } from "react";
import css from "./AppTable.module.css";

interface TableRowsProps<Item> {
  items: readonly Item[];
  drawRow: (item: Item, position: number) => ReactNode;
}

/** The number of rows that are drawn or left out together. */
const blockLength = 25;

/** The rows of a table. In a long list, only those near the visible part are drawn, whichever element scrolls. */
export function TableRows<Item>({ items, drawRow }: TableRowsProps<Item>) {
  if (items.length <= blockLength * 4 || !window.IntersectionObserver) {
    return <tbody className={css.body}>{items.map(drawRow)}</tbody>;
  }
  const blockCount = Math.ceil(items.length / blockLength);
  return Array.from({ length: blockCount }, (_, block) => {
    const first = block * blockLength;
    const rowCount = Math.min(blockLength, items.length - first);
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: a block is identified by its position
      <RowBlock key={block} rowCount={rowCount} isShownAtFirst={block === 0}>
        {() => items.slice(first, first + rowCount).map((item, position) => drawRow(item, first + position))}
      </RowBlock>
    );
  });
}

interface RowBlockProps {
  rowCount: number;
  isShownAtFirst: boolean;
  children: () => ReactNode;
}

function RowBlock({ rowCount, isShownAtFirst, children }: RowBlockProps) {
  const body = useRef<HTMLTableSectionElement>(null);
  const [isNear, setIsNear] = useState(isShownAtFirst);
  const [rowHeight, setRowHeight] = useState(35);

  useEffect(() => {
    const element = body.current;
    if (!element) return;
    const observer = new IntersectionObserver(([entry]) => {
      // A row that is in use stays drawn. Otherwise its menu would close and the focus would be lost.
      if (!entry || (!entry.isIntersecting && element.matches(":focus-within, :has([aria-expanded=true])"))) return;
      const drawnRowCount = element.childElementCount;
      if (!entry.isIntersecting && drawnRowCount > 0) setRowHeight(element.offsetHeight / drawnRowCount);
      setIsNear(entry.isIntersecting);
    }, nearness);
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  return (
    <tbody ref={body} className={css.body} style={isNear ? undefined : { height: rowCount * rowHeight }}>
      {isNear && children()}
    </tbody>
  );
}

/** `scrollMargin` also counts in scrolling elements between the table and the window. */
const nearness: IntersectionObserverInit = { rootMargin: "500px", scrollMargin: "500px" };
