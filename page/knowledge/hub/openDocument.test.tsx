/*
 * Runs the whole page against a test platform and checks what happens when documents are opened,
 * changed, searched for and left. Tests delay or fail chosen requests, then compare the screen
 * with the stored records and the requests received. Each test signs in first and resets the
 * platform afterwards.
 */
import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { createDocument, storedDocument } from "@page/documents/testing/openDocument";
import { openPage } from "@page/frame/testing/openPage";
import { documentIds, seedId, topicIds, workspaceIds } from "@platform/seed/ids";
import { act, fireEvent, screen, waitFor } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";

beforeEach(async () => {
  // Keeps expected errors out of the test output. It also hides unexpected ones, so a failing test
  // may need this line taken out.
  vi.spyOn(console, "error").mockReturnValue();
  await signInAs("tomas");
});
// Runs after a failed test too, so that the spies on `console` and `window` don't reach the next
// one.
afterEach(async () => {
  await platform.reset();
  vi.restoreAllMocks();
});

const workspaceID = workspaceIds.support;
/**
 * Without a document the address ends in a slash, and the search test compares the path in just
 * that form.
 */
const addressOf = (documentId = "", workspace: string = workspaceID) =>
  `/workspaces/${workspace}/mrc_contents/${documentId}`;
const openHub = (documentId?: string) => openPage({ as: "curator", address: addressOf(documentId) });
const press = async (name: string) => fireEvent.click(await screen.findByRole("button", { name }));
/**
 * Waits in real time. Inside `act`, React applies the updates that arrive meanwhile before the
 * test goes on.
 */
const pause = (ms: number) => act(() => new Promise((resolve) => setTimeout(resolve, ms)));

/** Of the open document's header. */
const topics = () => screen.getByRole("combobox", { name: "Topics" }).closest("header")?.textContent ?? "";
/**
 * Looks the element up anew at each call, because another document may have brought another one.
 */
const status = () => screen.getByRole<HTMLSelectElement>("combobox", { name: "Status" });
const chosenStatus = () => status().selectedOptions[0]?.textContent;
const untilOpen = () => screen.findByRole("combobox", { name: "Status" });
/**
 * The changed fields of each header request, in the order in which the platform received them.
 */
const headerWrites = async () => {
  const requests = await platform.requests("/trainingdata/updateDocumentByID");
  return requests.map(({ body }) => (body as { fields: Record<string, unknown> }).fields);
};

/**
 * The given fields come last and win, so a test can also ask for a "draft" that is already
 * published.
 */
const draft = (fields: object) => createDocument(["Plan"], { status: "draft", title: "Plan", ...fields });

it("stores a header once it is submitted, in four steps, and takes it back on Cancel", async () => {
  // The second topic is an id that no topic has. It must survive the saving of the header.
  const id = await draft({ topics: [topicIds.returns, "deleted topic"] });
  await openHub(id);
  await untilOpen();
  expect([status().disabled, [...status().options].map(({ text }) => text)]).toEqual([
    true,
    ["Suspended", "Published", "Archived", "Draft"],
  ]);

  await press("Update Header");
  // Any status other than the stored one will do here, so that Cancel has something to take back.
  fireEvent.change(status(), { target: { value: "0" } });
  await press("Cancel");
  await screen.findByRole("button", { name: "Update Header" });
  expect(chosenStatus()).toBe("Draft");

  await press("Update Header");
  fireEvent.change(status(), { target: { value: "1" } });
  // Choosing a status sends nothing. Only the submit below does.
  expect(await headerWrites()).toEqual([]);
  await press("Submit Header");
  await waitFor(async () => expect(await storedDocument(id)).toMatchObject({ status: "published" }));
  // The first three fields of each request are skipped, which leaves the one that the step is
  // about. Both the number of requests and their order are checked.
  expect((await headerWrites()).map((fields) => Object.keys(fields).slice(3))).toEqual([
    ["topics"],
    ["status"],
    ["extract_images"],
    ["adv_emb"],
  ]);
  expect(await storedDocument(id)).toMatchObject({ topics: [topicIds.returns, "deleted topic"] });
  // "Draft" was offered at the start, but a published document can't be given that status again.
  await waitFor(() => expect([...status().options].map(({ text }) => text)).not.toContain("Draft"));
  await screen.findByRole("img", { name: /Learning in progress - \d+%/ }, { timeout: 5000 });
  await screen.findByRole("button", { name: "Learning completed" }, { timeout: 5000 });
}, 20_000);

it("never brings one document's header to another, however late it comes", async () => {
  const [first, second] = [
    await draft({ topics: [topicIds.returns], status: "suspended" }),
    await draft({ topics: [topicIds.delivery], status: "published" }),
  ];
  // Only the first document's answer is held back. It arrives when the second one is already open.
  await platform.disturb("/trainingdata/getDocumentByID", { matching: first, delayMs: 800 });
  const { goTo } = await openHub();
  await goTo(addressOf(first));
  await goTo(addressOf(second));
  await untilOpen();
  // Outlasts the delay of 800 ms, so the late answer has come before the header is checked.
  await pause(1000);
  expect([topics(), chosenStatus()]).toEqual([expect.stringContaining("Delivery"), "Published"]);
  expect(topics()).not.toContain("Returns");

  // Left while its header is being changed.
  await press("Update Header");
  // Changed but not submitted. Going to the other document must drop the change and store it in
  // neither of the two.
  fireEvent.change(status(), { target: { value: "2" } });
  await goTo(addressOf(first));
  await waitFor(() => expect(chosenStatus()).toBe("Suspended"), { timeout: 3000 });
  await pause(500);
  // Other header fields may be written meanwhile. Just the two that the user can have changed are
  // looked for.
  expect((await headerWrites()).filter((fields) => "status" in fields || "topics" in fields)).toEqual([]);
}, 20_000);

it("finds documents by what they say, and opens pages of the web beside the hub", async () => {
  // Returning null keeps the test from opening a real window. The call itself is what gets
  // checked.
  const openWindow = vi.spyOn(window, "open").mockReturnValue(null);
  await openHub();
  const search = async (text: string, title: RegExp) => {
    await press("Vector search");
    const field = await screen.findByRole("combobox", { name: "docs_search_modal" });
    // The field needs the focus before the text arrives, as it would with a person typing.
    act(() => field.focus());
    fireEvent.input(field, { target: { value: text }, inputType: "insertText" });
    fireEvent.click(await screen.findByRole("option", { name: title }));
  };
  await search("pitch a tent in a storm at night", /tents-in-the-wind/);
  const address = "https://journal.northwind.example/tents-in-the-wind";
  // A web page opens in a new tab, and the hub's own address stays as it was. The document found
  // next changes the address instead.
  expect(openWindow).toHaveBeenCalledExactlyOnceWith(address, "_blank", "noopener");
  expect(location.pathname).toBe(addressOf());

  await search("measure your back", /Size guide/);
  await waitFor(() => expect(location.pathname).toBe(addressOf(documentIds.sizeGuide)));
  await press("Learning completed");
  await screen.findByText(/seventh vertebra/);
});

it("says that a document is gone, and opens one that no list knows", async () => {
  const { goTo } = await openHub("gone");
  await screen.findByText("Document not available", undefined, { timeout: 5000 });
  // From here on the list of documents can't be read. The next one must open all the same, through
  // a request of its own.
  await platform.disturb("/trainingdata/getDocumentsByWorkspace", { effect: "fail" });
  await goTo(addressOf(seedId(61, 10)));
  await screen.findByTitle("HTML Content", undefined, { timeout: 5000 });
}, 15_000);

it("shows nothing of a workspace that was left, however late its lists come", async () => {
  const { id: other } = await platform.copyWorkspace();
  const ownFolder = { name: "Only here", parent: "root", workspaceID: other };
  await platform.addRecords("Folders", 1, ownFolder);
  // Holds back the lists of the first workspace only. Those of the copy come at once and are on
  // the screen first.
  await platform.disturb("/trainingdata/getDocumentsByWorkspace", { matching: workspaceID, delayMs: 1500 });
  const { goTo } = await openPage({ as: "curator", address: `/workspaces/${workspaceID}/chats` });
  await goTo(addressOf());
  await goTo(addressOf("", other));
  await screen.findByRole("treeitem", { name: /Only here/ }, { timeout: 5000 });
  // Longer than the delay of 1500 ms. If the late lists were stored after all, they would replace
  // the copy's folder and the last check would fail.
  await pause(2000);
  expect(screen.queryByRole("treeitem", { name: /Only here/ })).not.toBeNull();
}, 20_000);
