/*
 * Checks the table from the outside: which handler an action reaches and with what arguments, when
 * a menu entry appears, and how paging, row identity, translation, focus and row presses behave.
 * `choose` picks an entry from the menu of one row or presses its main button. Several tests
 * render a table, render it again with other props and compare what is then on the page.
 */
import { registerTexts } from "@kit/text/translation";
import { fireEvent, render, screen, within } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { AppTable, type AppTableProps, type TableItem } from "./AppTable";
// Loaded before the first press, so that no test waits for it.
import "@kit/buttons/MenuPanel";

const headers = [{ title: "ID", width: 0.00001 }, { title: "Name" }, { title: "Actions" }];
/**
 * The null entry gets no row and isn't counted. Grace is at position 2 of this array, but
 * `selection` expects her at index 1.
 */
const items = [null, { id: "a", type: "agent", name: "Ada" }, { id: "b", type: "agent", name: "Grace" }];
const [, , grace] = items as TableItem[];
const selection = { id: "b", type: "agent", item: grace, index: 1 };

/**
 * Searches for the buttons within the row, because other rows have the same ones. The entry is
 * searched for on the whole screen, and `findByRole` waits until the menu has appeared.
 */
async function choose(row: string, entry: string) {
  const cells = within(screen.getByText(row).closest("tr") as HTMLElement);
  if (entry === "main") fireEvent.click(cells.getByText("Edit"));
  else {
    fireEvent.click(cells.getByRole("button", { name: "More actions" }));
    fireEvent.click(await screen.findByRole("menuitem", { name: entry }));
  }
}

// With `actions`, an entry reports its id, the item and the index, and the main button calls
// `onClickMainAction`. Without them, the main button calls `handleDocumentSelection`, although
// both handlers are passed.
it.each([
  { entry: "Edit", handler: "handleDocumentSelection", received: [selection] },
  { entry: "main", handler: "handleDocumentSelection", received: [selection] },
  { entry: "Action", handler: "handleDocumentAction", received: [selection] },
  { entry: "Delete", handler: "handleDocumentDeletion", received: [grace, 1] },
  { entry: "Copy", handler: "onActionItemPress", actions: true, received: ["COPY", grace, 1] },
  { entry: "main", handler: "onClickMainAction", actions: true, received: [grace, 1] },
])("$entry calls $handler", async ({ entry, handler, actions, received }) => {
  const handlers = {
    handleDocumentSelection: vi.fn(),
    handleDocumentAction: vi.fn(),
    handleDocumentDeletion: vi.fn(),
    onActionItemPress: vi.fn(),
    onClickMainAction: vi.fn(),
  };
  const options = actions ? [{ id: "COPY", label: "Copy" }] : undefined;
  render(<AppTable<TableItem> headers={headers} items={items as TableItem[]} actions={options} {...handlers} />);
  await choose("Grace", entry);
  // All five handlers are mocks, so the comparison also fails if a second handler runs or the
  // right one runs twice.
  const called = Object.entries(handlers).filter(([, handle]) => handle.mock.calls.length > 0);
  expect(called.map(([name, handle]) => [name, handle.mock.calls])).toEqual([[handler, [received]]]);
});

it("shows no menu for actions alone, and only entries that suit the item", async () => {
  const actionsOnly: AppTableProps = { headers, items: items as TableItem[], actions: [{ id: "COPY", label: "Copy" }] };
  const { rerender } = render(<AppTable {...actionsOnly} />);
  expect(screen.queryByRole("button")).toBeNull();
  rerender(
    <AppTable
      headers={headers}
      items={items as TableItem[]}
      handleDocumentSelection={() => {}}
      handleDocumentDeletion={() => {}}
      isItemDeletable={(item) => item.id === "a"}
    />,
  );
  await choose("Grace", "Edit");
  // Index 1 is the button of Grace, as the null item has no row.
  fireEvent.click(screen.getAllByRole("button", { name: "More actions" })[1] as HTMLElement);
  // Waiting for `Edit` makes sure that the menu is open. Without that, the absence of `Delete`
  // would prove nothing.
  await screen.findByRole("menuitem", { name: "Edit" });
  expect(screen.queryByRole("menuitem", { name: "Delete" })).toBeNull();
});

it("pages through its rows", () => {
  const rows = Array.from({ length: 45 }, (_, index) => ({ name: `Row ${index + 1}` }));
  const { rerender } = render(<AppTable headers={[{ title: "Name" }]} items={rows} showPagination />);
  const next = () => fireEvent.click(screen.getByRole("button", { name: "Next" }));
  expect(screen.getByText("1-20 of 45")).toBeDefined();
  next();
  next();
  expect(screen.getByText("41-45 of 45")).toBeDefined();
  expect(screen.getAllByText(/^Row/).map((cell) => cell.textContent)).toEqual(rows.slice(40).map(({ name }) => name));
  // The table is on its third page at this point. Five rows don't reach that far, so it has to
  // return to the first page.
  rerender(<AppTable headers={[{ title: "Name" }]} items={rows.slice(0, 5)} showPagination />);
  expect(screen.getByText("1-5 of 5")).toBeDefined();
});

it("shows only the new rows also where ids are blank or stand twice", () => {
  // Four rows get the ids `same`, blank, `same`, blank. Used as React keys without change, these
  // could leave rows of the first render behind when the list shrinks.
  const rows = (names: string[]) => names.map((name, index) => ({ id: index % 2 ? "" : "same", name }));
  const table = (names: string[]) => <AppTable headers={headers} items={rows(names)} />;
  const { container, rerender } = render(table(["Ada", "Grace", "Alan", "Edsger"]));
  rerender(table(["Barbara", "Donald"]));
  const names = [...container.querySelectorAll("tbody td:nth-child(2)")].map((cell) => cell.textContent);
  expect(names).toEqual(["Barbara", "Donald"]);
});

it("translates the titles and leaves what people have named as it is", () => {
  // `Training` has a registered text too, so an unchanged cell shows that names aren't looked up,
  // and not merely that a text was lacking.
  registerTexts("en", { Name: "Agent", Training: "Finetuning" });
  render(<AppTable headers={[{ title: "Name" }]} items={[{ name: "Training" }]} />);
  expect(screen.getAllByRole("row").map(({ textContent }) => textContent)).toEqual(["Agent", "Training"]);
  registerTexts("en", {});
});

it("hands the keyboard on when its row goes", () => {
  // The length of a name serves as its id: 3, 5 and 4. The ids are distinct and stay with their
  // names when a row goes, which a position wouldn't.
  const table = (...names: string[]) => (
    <AppTable
      headers={headers}
      items={names.map((name) => ({ id: name.length, name }))}
      handleDocumentDeletion={() => {}}
    />
  );
  const { rerender } = render(table("Ada", "Grace", "Joan"));
  const rowOfFocus = () => document.activeElement?.closest("tr")?.textContent;
  within(screen.getByText("Grace").closest("tr") as HTMLElement)
    .getByRole("button", { name: "More actions" })
    .focus();
  // The focus goes to the row after the removed one. When Joan goes next, no row follows, so it
  // goes to the row before.
  rerender(table("Ada", "Joan"));
  expect(rowOfFocus()).toContain("Joan");
  rerender(table("Ada"));
  expect(rowOfFocus()).toContain("Ada");
});

it("is pressed anywhere in a row but among its actions", () => {
  const onRowPress = vi.fn();
  const ada = { id: "a", name: "Ada", actions: " " };
  render(<AppTable headers={headers} items={[ada]} onRowPress={onRowPress} showDropDownMenuForActions actions={[]} />);
  const name = screen.getByText("Ada");
  const row = name.closest("tr") as HTMLElement;
  // The last cell is the one for the actions, and a press there must not count as a press on the
  // row.
  fireEvent.click(row.lastElementChild as Element);
  expect(onRowPress).not.toHaveBeenCalled();
  fireEvent.click(name);
  // A press beside an empty cell, which has no height, hits the row itself.
  fireEvent.click(row);
  expect(onRowPress).toHaveBeenCalledTimes(2);
});
