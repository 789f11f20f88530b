/*
 * Checks which page numbers are listed, and which page a press on the bar reports.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppPagination, listPages } from "./AppPagination";

// Six pages fit without a gap. Page 3 of 7 still belongs to the start, while page 4 of 7 already
// counts as the end.
it.each([
  [6, 4, "1 2 3 4 5 6"],
  [7, 3, "1 2 3 4 5 … 7"],
  [7, 4, "1 … 3 4 5 6 7"],
  [8, 4, "1 … 3 4 5 … 8"],
  [8, 5, "1 … 4 5 6 7 8"],
  [10, 2, "1 2 3 4 5 … 10"],
  [10, 6, "1 … 5 6 7 … 10"],
  [20, 12, "1 … 11 12 13 … 20"],
])("of %i pages, page %i lists %s", (pageCount, currentPage, shown) => {
  expect(listPages(pageCount, currentPage, 1).join(" ")).toBe(shown);
});

it("leads to the neighbours, and nowhere past the ends", () => {
  const onPageChange = vi.fn();
  const bar = (currentPage: number, totalCount = 51) => (
    <AppPagination totalCount={totalCount} pageSize={50} currentPage={currentPage} onPageChange={onPageChange} />
  );
  // 51 records at 50 a page make two pages. Presses on a disabled end report nothing, but a press
  // on the current page does.
  const { container, rerender } = render(bar(1));
  for (const name of ["Previous", "Next"]) fireEvent.click(screen.getByText(name));
  rerender(bar(2));
  for (const name of ["Previous", "Next", "2"]) fireEvent.click(screen.getByText(name));
  expect(onPageChange.mock.calls).toEqual([[2], [1], [2]]);
  // 50 records make a single page, which gets no bar.
  rerender(bar(1, 50));
  expect(container.textContent).toBe("");
});
