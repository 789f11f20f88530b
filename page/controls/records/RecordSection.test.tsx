import { fireEvent, render, screen, within } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { deletionTextsOf, RecordList } from "./RecordList";
// Loaded before they are first shown, so that no test waits for them.
import "@kit/display/MenuPanel";
import "@kit/display/ModalWindow";

const jobs = Array.from({ length: 120 }, (_, index) => ({ id: `job-${index}`, name: `Job ${index}` }));

function show(records = jobs) {
  const reports = { onEdit: vi.fn(), onDelete: vi.fn() };
  const list = (shown: typeof jobs) => (
    <RecordList
      records={shown}
      headers={[{ title: "Name" }, { title: "Actions" }]}
      rowOf={({ name }) => ({ name, actions: " " })}
      emptyCaption="Create your first job"
      deletionTexts={deletionTextsOf("job")}
      {...reports}
    />
  );
  const { rerender } = render(list(records));
  return { ...reports, search: (found: typeof jobs) => rerender(list(found)) };
}
// Controls are found by their texts: to look for a role means to measure fifty rows each time.
const rowOf = (name: string) => within(screen.getByText(name).closest("tr") as HTMLElement);

it("edits the record of the pressed row on any page", () => {
  const { onEdit } = show();
  fireEvent.click(screen.getByText("3"));
  fireEvent.click(rowOf("Job 101").getByText("View"));
  expect(onEdit).toHaveBeenCalledExactlyOnceWith(jobs[101]);
});

it("deletes the record of the pressed row, once that is confirmed", async () => {
  const { onDelete } = show();
  fireEvent.click(screen.getByText("2"));
  for (const answer of ["Cancel", "Confirm"]) {
    expect(onDelete).not.toHaveBeenCalled();
    fireEvent.click(rowOf("Job 50").getByRole("button", { name: "More actions" }));
    fireEvent.click(await screen.findByText("Delete"));
    fireEvent.click(await screen.findByText(answer));
  }
  expect(onDelete).toHaveBeenCalledExactlyOnceWith(jobs[50]);
});

it("shows what a search finds, whichever page was open", () => {
  const { search } = show();
  fireEvent.click(screen.getByText("3"));
  search(jobs.slice(0, 2));
  expect(screen.getByText("Job 1")).toBeDefined();
  search([]);
  expect(screen.getByText("Create your first job")).toBeDefined();
});
