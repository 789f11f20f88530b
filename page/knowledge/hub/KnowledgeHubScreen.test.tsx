import { dragRow } from "@page/controls/tree/testing/dragRow";
import type { Folders } from "@page/data/model/knowledge";
import { FolderService } from "@page/data/services/FolderService";
import { platform } from "@page/data/testing/platform";
import { createDocument, storedDocument } from "@page/documents/testing/openDocument";
import { openPage } from "@page/frame/testing/openPage";
import { recordId, topicIds, workspaceIds } from "@platform/seed/ids";
import { act, fireEvent, screen, waitFor } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";

afterEach(async () => {
  await platform.reset();
  vi.restoreAllMocks();
});

const workspaceID = workspaceIds.support;
const addressOf = (documentId = "", workspace: string = workspaceID) =>
  `/workspaces/${workspace}/mrc_contents/${documentId}`;
const openHub = (documentId?: string) => openPage({ as: "curator", address: addressOf(documentId) });
const openedId = () => location.pathname.split("/")[4] ?? "";

const button = (name: string) => screen.findByRole("button", { name });
const press = async (name: string) => fireEvent.click(await button(name));
const type = async (value: string) =>
  fireEvent.change(await screen.findByRole("textbox", { name: /(Folder|Document) name/ }), { target: { value } });
const row = (name: string) => screen.findByRole("treeitem", { name: (text) => text.startsWith(name) });
const pick = async (name: string) => fireEvent.click(await row(name));
const isOpen = async (name: string) => (await row(name)).getAttribute("aria-expanded") === "true";
async function unfold(...names: string[]) {
  for (const name of names) if (!(await isOpen(name))) await pick(name);
}
async function chooseTopic(name: string) {
  const field = await screen.findByRole("combobox", { name: "Topics" });
  act(() => field.focus());
  fireEvent.keyDown(field, { key: "ArrowDown" });
  fireEvent.click(await screen.findByRole("option", { name: new RegExp(name) }));
  fireEvent.keyDown(field, { key: "Escape" });
}

const archiveId = recordId("Folders", 6);
async function folderNamed(name: string) {
  const { data } = await FolderService.getFoldersByWorkspaceID(workspaceID);
  return data.foldersByWorkspaceID.items.find((folder) => folder.name === name);
}
const createFolder = (name: string) => FolderService.createFolder({ name, parent: "root", workspaceID } as Folders);

it("makes, names, moves and deletes documents and folders where they were picked", async () => {
  await openHub();
  await pick("Archive");
  await press("New Folder");
  await type("Contracts");
  await press("Save");
  await pick("Contracts");
  await press("New Collab Doc.");
  await type("How we give notice");
  await press("Save");
  await screen.findByText("Please select at least one topic");
  await chooseTopic("Returns");
  await press("Save");
  await pick("How we give notice");
  const folder = await folderNamed("Contracts");
  expect(folder).toMatchObject({ parent: archiveId });
  const id = openedId();
  expect(await storedDocument(id)).toMatchObject({
    folderid: folder?.id,
    topics: [topicIds.returns],
    status: "published",
  });

  fireEvent.click(await screen.findByRole("button", { name: "Edit", hidden: true }));
  await type("Giving notice");
  await press("Save");
  await row("Giving notice");
  dragRow(await row("Giving notice"), await row("Archive"));
  await waitFor(async () =>
    expect(await storedDocument(id)).toMatchObject({ title: "Giving notice", folderid: archiveId }),
  );

  await pick("Giving notice");
  fireEvent.click(await screen.findByRole("button", { name: "Delete", hidden: true }));
  await press("Confirm");
  await waitFor(async () => expect(await storedDocument(id)).toBeUndefined());
  expect(openedId()).toBe("");
  expect(screen.queryByText("Giving notice")).toBeNull();
});

it("keeps what was typed when the platform creates nothing", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await openHub();
  await platform.disturb("createFolders", { effect: "fail", times: 1 });
  await press("New Folder");
  await type("Plans");
  await press("Save");
  await screen.findByText("Error creating folder");
  await press("Save");
  await row("Plans");
  expect(screen.queryByRole("dialog")).toBeNull();
});

it("deletes no folder that somebody else has filled, or of which not everything is known", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const { data } = await createFolder("Letters");
  const folderid = data.createFolders.id;
  await openHub();
  const remove = async () => {
    await pick("Letters");
    fireEvent.click(await screen.findByRole("button", { name: "Delete", hidden: true }));
    await press("Confirm");
  };
  await platform.disturb("/trainingdata/getDocumentsByWorkspace", { matching: "questionAnswering", effect: "fail" });
  await remove();
  await screen.findByText("The folder stays: not all documents could be read.");
  await platform.reset();

  const id = await createDocument(["Dear Halden"], { folderid, title: "Dear Halden" });
  await remove();
  await screen.findByText("Folder is not empty");
  await unfold("Letters");
  await row("Dear Halden");
  expect(await folderNamed("Letters")).toBeDefined();
  expect(await storedDocument(id)).toBeDefined();
});

it("lists all or nothing, says so, and goes on trying", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  await platform.disturb("/trainingdata/getDocumentsByWorkspace", {
    matching: "readComprehensionPdf",
    effect: "fail",
    times: 3,
  });
  await openHub();
  await screen.findByText("Your documents cannot be listed at the moment");
  await waitFor(async () => expect((await row("Products")).textContent).toContain("(6)"), { timeout: 8000 });
}, 15_000);
