import { DeletedRecord } from "@page/data/services/recordOperations";
import { fireEvent, render, screen, waitFor, within } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { Refusal } from "./RecordSection";
import { Prompts } from "./RecordSection.gallery";
// Loaded before they are first shown, so that no test waits for them.
import "@kit/buttons/MenuPanel";
import "@kit/windows/modal/ModalWindow";

// Controls are found by their texts, because a search by role measures fifty rows each time.
const rowOf = (name: string) => within(screen.getByText(name).closest("tr") as HTMLElement);
const search = (text: string) => fireEvent.change(screen.getByPlaceholderText("Name"), { target: { value: text } });

async function askToDelete(name: string, answer: "Cancel" | "Confirm") {
  fireEvent.click(rowOf(name).getByRole("button", { name: "More actions" }));
  fireEvent.click(await screen.findByText("Delete"));
  fireEvent.click(await screen.findByText(answer));
}

it("edits the record of the pressed row on any page, and shows all again once it is saved", async () => {
  render(<Prompts count={120} />);
  search("report 1");
  fireEvent.click(rowOf("Weekly report 102").getByText("View"));
  const name = await screen.findByDisplayValue("Weekly report 102");
  fireEvent.change(name, { target: { value: "Daily report" } });
  fireEvent.click(screen.getByText("Save"));
  await screen.findByText("Prompt saved");
  expect(screen.queryByDisplayValue("Daily report")).toBeNull();
  screen.getByText("Weekly report 2");
  fireEvent.click(screen.getByText("3"));
  screen.getByText("Daily report");
});

it("deletes the record of the pressed row once that is confirmed, and says why one has to stay", async () => {
  const deleteRecord = vi.fn(async ({ id }: { id: string }) => {
    if (id === "prompt-51") throw new Refusal("An agent uses it");
    if (id === "prompt-52") throw new DeletedRecord(id);
  });
  render(<Prompts count={120} deleteRecord={deleteRecord} />);
  fireEvent.click(screen.getByText("2"));
  await askToDelete("Weekly report 51", "Cancel");
  expect(deleteRecord).not.toHaveBeenCalled();
  await askToDelete("Weekly report 51", "Confirm");
  await waitFor(() => expect(screen.queryByText("Weekly report 51")).toBeNull());
  await askToDelete("Weekly report 52", "Confirm");
  await screen.findByText("An agent uses it");
  screen.getByText("Weekly report 52");
  // A colleague has already deleted the record.
  await askToDelete("Weekly report 53", "Confirm");
  await waitFor(() => expect(screen.queryByText("Weekly report 53")).toBeNull());
});

it("shows what a search finds, whichever page was open", () => {
  render(<Prompts count={120} />);
  fireEvent.click(screen.getByText("3"));
  search("report 7");
  screen.getByText("Weekly report 79");
  search("no such report");
  screen.getByText("Create your first prompt");
});

it("keeps what it held when the list can't be read", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  render(<Prompts load={() => Promise.reject(new Error("offline"))} loadFailedCaption="Prompts could not be loaded" />);
  await screen.findByText("Prompts could not be loaded");
  screen.getByText("Weekly report 1");
});

it("leaves the window with the browser's Back", async () => {
  render(<Prompts count={3} />);
  fireEvent.click(rowOf("Weekly report 1").getByText("View"));
  await screen.findByDisplayValue("Weekly report 1");
  fireEvent.popState(window);
  await waitFor(() => expect(screen.queryByDisplayValue("Weekly report 1")).toBeNull());
});
