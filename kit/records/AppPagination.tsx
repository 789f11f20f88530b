/*
 * Turns a record count into a bar of page buttons. `AppPagination` rounds the count up to whole
 * pages, lets `listPages` choose the numbers and gaps, and reports a press through `onPageChange`.
 * It keeps no page of its own: the caller must pass the new `currentPage` back for the bar to
 * move.
 */
import { classNames } from "@kit/foundation/classNames";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import type { CSSProperties } from "react";
import css from "./AppPagination.module.css";

export interface AppPaginationProps {
  totalCount?: number;
  pageSize?: number;
  /** Counted from 1; 0 hides the bar. */
  currentPage?: number;
  /** How many pages are listed on each side of the current one. */
  siblingCount?: number;
  onPageChange?: (page: number) => void;
  wrapperStyle?: CSSProperties;
}

const gap = "…";

/**
 * Both ends are included. From 1 to 0 the length is 0, so no pages give an empty array.
 */
const pagesBetween = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, position) => first + position);

/** The pages to list; a gap stands for those left out. */
export function listPages(pageCount: number, currentPage: number, siblingCount: number): (number | typeof gap)[] {
  if (siblingCount + 5 >= pageCount) return pagesBetween(1, pageCount);
  const left = Math.max(currentPage - siblingCount, 1);
  const right = Math.min(currentPage + siblingCount, pageCount);
  // Page 4 of 8 with one sibling has left 3 and right 5. As 3 > 2 and 5 < 6, there is a gap on
  // both sides.
  const [hasLeftGap, hasRightGap] = [left > 2, right < pageCount - 2];
  // The run at either end has a fixed length, which is 5 with one sibling. Page 5 of 8 therefore
  // lists 8 - 5 + 1 = 4 up to 8 after the gap.
  const edgeLength = 3 + 2 * siblingCount;
  if (hasLeftGap && hasRightGap) return [1, gap, ...pagesBetween(left, right), gap, pageCount];
  if (hasRightGap) return [...pagesBetween(1, edgeLength), gap, pageCount];
  if (hasLeftGap) return [1, gap, ...pagesBetween(pageCount - edgeLength + 1, pageCount)];
  // Reached when the siblings leave no gap, as on page 4 of 8 with two siblings, where left is 2
  // and right is 6.
  return pagesBetween(1, pageCount);
}

/** The page numbers under a list that its screen cuts into pages. */
export function AppPagination({
  totalCount = 0,
  pageSize = 1,
  currentPage = 0,
  siblingCount = 1,
  onPageChange,
  wrapperStyle,
}: AppPaginationProps) {
  const translate = useTranslate();
  const pageCount = Math.ceil(totalCount / pageSize);
  const entries = listPages(pageCount, currentPage, siblingCount);
  // Must stay below `useTranslate`, because React needs the same hooks in each render. Zero
  // records give an empty list, which hides the bar just as a single page does.
  if (currentPage === 0 || entries.length < 2) return null;

  const step = (label: string, page: number, isPossible: boolean) => (
    <button type="button" className={css.entry} disabled={!isPossible} onClick={() => onPageChange?.(page)}>
      <AppText color={isPossible ? undefined : "var(--darkGrey)"}>{label}</AppText>
    </button>
  );
  return (
    <nav className={css.bar} style={wrapperStyle} aria-label={translate("Pages")}>
      {step("Previous", currentPage - 1, currentPage !== 1)}
      {entries.map((entry, position) =>
        entry === gap ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: two gaps are alike
          <span key={`gap ${position}`} className={css.gap}>
            {gap}
          </span>
        ) : (
          <button
            key={entry}
            type="button"
            className={classNames(css.entry, css.page)}
            aria-current={entry === currentPage ? "page" : undefined}
            onClick={() => onPageChange?.(entry)}
          >
            {entry}
          </button>
        ),
      )}
      {step("Next", currentPage + 1, currentPage !== pageCount)}
    </nav>
  );
}
