import { platform } from "@page/data/testing/platform";
import { signInAs } from "@page/data/testing/signInAs";
import { appHistory } from "@page/state/Routing";
import { topicIds } from "@platform/seed/ids";
import { act, screen, waitFor } from "@testing-library/react";
import { type Editor, Transforms } from "slate";
import { beforeEach, describe, expect, it } from "vitest";
import {
  addressOf,
  createDocument,
  goToDocument,
  linesOf,
  openDocument,
  paragraph,
  storedDocument,
} from "./testing/openDocument";

beforeEach(async () => {
  await signInAs("mia");
  await platform.reset();
});

const write =
  (text: string, block = 1) =>
  (editor: Editor) =>
    Transforms.insertText(editor, text, { at: { path: [block, 0], offset: 0 } });
const storedLines = async (id: string) => linesOf((await storedDocument(id))?.document);
const updates = async () => (await platform.counts())["/trainingdata/updateDocumentByID"] ?? 0;
const longerThanASave = () => act(() => new Promise((resolve) => setTimeout(resolve, 500)));

describe("the content", () => {
  it("is what everybody sees, and is stored after a pause", async () => {
    const id = await createDocument(["Plan", "tents"]);
    const [mia, ines] = [await openDocument("mia", id), await openDocument("ines", id)];
    await mia.untilOpen();
    await ines.untilOpen();
    await mia.edit(write("Buy "));
    expect(mia.document().isSaved).toBe(false);
    await waitFor(() => expect([mia.lines(), ines.lines()]).toEqual(Array(2).fill(["Plan", "Buy tents"])));
    await waitFor(async () => expect(await storedLines(id)).toEqual(["Plan", "Buy tents"]));
    await waitFor(() => expect(mia.document()).toMatchObject({ isSaved: true, wordsCount: 2, charactersCount: 9 }));
  });

  it("is not written by looking at it, unless the last edits never reached the stored document", async () => {
    const stored = await createDocument(["Plan", "tents"]);
    const late = await createDocument(["Plan", "more tents"], { rawtext: "# Plan\n\ntents\n\n" });
    const { untilOpen } = await openDocument("mia", stored);
    await untilOpen();
    await longerThanASave();
    expect(await updates()).toBe(0);
    await goToDocument(late);
    await waitFor(async () => expect((await storedDocument(late))?.rawtext).toContain("more"));
  });

  it("goes to its own document when the next one opens at once", async () => {
    const [first, second] = [await createDocument(["One", "a"]), await createDocument(["Two", "b"])];
    const { untilOpen, edit, lines } = await openDocument("mia", first, { savingInterval: 60_000 });
    await untilOpen();
    await edit(write("!"));
    await goToDocument(second);
    await waitFor(() => expect(lines()).toEqual(["Two", "b"]));
    await waitFor(async () => expect(await storedLines(first)).toEqual(["One", "!a"]));
    expect(await storedLines(second)).toEqual(["Two", "b"]);
  });

  it("that was written without a connection is stored as soon as there is one", async () => {
    const id = await createDocument(["Plan", "tents"]);
    const { untilOpen, edit, document } = await openDocument("mia", id);
    await untilOpen();
    await act(async () => document().handleSocketConnectionChange("disconnected"));
    await edit(write("Buy "));
    await longerThanASave();
    expect(await storedLines(id)).toEqual(["Plan", "tents"]);
    await act(async () => document().handleSocketConnectionChange("connected"));
    await waitFor(async () => expect(await storedLines(id)).toEqual(["Plan", "Buy tents"]));
  });

  it("is stored again after a failure, and not at all when the document is about to be deleted", async () => {
    const id = await createDocument(["Plan", "tents"]);
    const { untilOpen, edit, document } = await openDocument("mia", id);
    await untilOpen();
    await platform.disturb("/trainingdata/updateDocumentByID", { effect: "fail", times: 1 });
    await edit(write("two "));
    await waitFor(() => expect(document()).toMatchObject({ updateAPIError: true, isSaved: false }));
    await edit(write("Buy "));
    await waitFor(async () => expect(await storedLines(id)).toEqual(["Plan", "Buy two tents"]));

    await waitFor(() => expect(document().isSaved).toBe(true));
    await edit(write("never "));
    document().dropPendingSave();
    await longerThanASave();
    expect(await storedLines(id)).toEqual(["Plan", "Buy two tents"]);
  });

  it("skips the first saves when told so", async () => {
    const id = await createDocument(["Plan", "tents"]);
    const { untilOpen, edit, document } = await openDocument("mia", id, { savesSkipsForBooting: 1 });
    await untilOpen();
    await edit(write("1"));
    await waitFor(() => expect(document().skippedSavesForBooting).toBe(1));
    expect(await updates()).toBe(0);
    await edit(write("2"));
    await waitFor(async () => expect(await storedLines(id)).toEqual(["Plan", "21tents"]));
  });

  it("gives the records of its kind", async () => {
    const snippet = { type: "editable-void", ROLE: "user", COMPLETION_TRAINED: "Hi", children: [{ text: "" }] };
    const document = JSON.stringify([paragraph("T", "title"), snippet, paragraph("end")]);
    const id = await createDocument([], { document });
    const held = await openDocument("mia", id, { isCnTraining: true });
    await held.untilOpen();
    const turn = { role: "user", message: "Hi" };
    await waitFor(() => expect(held.document().trainingData).toMatchObject({ trainingData: [turn] }));
    await held.edit(write("The ", 2));
    await waitFor(async () => expect((await storedDocument(id))?.trainingdata).toMatchObject({ data: [turn] }));
  });
});

describe("the header", () => {
  const header = { status: "published", scope: "validation", type: "questionAnswering", topics: null };

  it("is left alone by saves of the content", async () => {
    const id = await createDocument(["Plan", "tents"], header);
    const { untilOpen, edit } = await openDocument("mia", id);
    await untilOpen();
    await edit(write("Buy "));
    await waitFor(async () => expect(await storedLines(id)).toEqual(["Plan", "Buy tents"]));
    expect(await storedDocument(id)).toMatchObject(header);
  });

  it("gets the defaults where the document had none, and the scope that the user chooses", async () => {
    const id = await createDocument(["Plan", "tents"], { scope: false });
    const { untilOpen, edit, document } = await openDocument("mia", id);
    await untilOpen();
    await edit(write("Buy "));
    await waitFor(async () => expect(await storedDocument(id)).toMatchObject({ scope: "training", status: "draft" }));
    await act(async () => document().setIsValidationData(true));
    await waitFor(async () => expect(await storedDocument(id)).toMatchObject({ scope: "validation", status: "draft" }));
  });

  it("that arrives late belongs to its own document", async () => {
    const [first, second] = [
      await createDocument(["One"], { topics: [topicIds.returns], extract_images: true }),
      await createDocument(["Two"], { topics: [topicIds.team] }),
    ];
    await platform.disturb("/trainingdata/getDocumentByID", { matching: first, delayMs: 800 });
    const { document } = await openDocument("mia", first);
    await goToDocument(second);
    await waitFor(() => expect(document().selectedTopics).toMatchObject([{ id: topicIds.team }]));
    await act(() => new Promise((resolve) => setTimeout(resolve, 1000)));
    expect(document()).toMatchObject({ selectedTopics: [{ id: topicIds.team }], extractImages: false });
  });

  it("is stored with four updates once its editing has ended, and not after a cancellation or at another document", async () => {
    const [id, other] = [await createDocument(["One"], header), await createDocument(["Two"], header)];
    const { document } = await openDocument("mia", id);
    await waitFor(() => expect(document().isDocumentValid).toBe(true));
    const before = await updates();
    const change = (isRequested: boolean) =>
      act(async () => {
        document().setIsTopicUpdateModeEnabled(true);
        if (isRequested) document().setIsSaveRequested(String(Date.now()));
        document().setDocumentStatus("draft");
        document().setSelectedTopics([{ id: topicIds.team }]);
      });
    const submit = () => act(async () => document().setIsTopicUpdateModeEnabled(false));

    await change(true);
    await act(async () => document().setLastCancellation(Date.now()));
    await submit();
    await change(true);
    await goToDocument(other);
    await waitFor(() => expect(document().isDocumentValid).toBe(true));
    await submit();
    await longerThanASave();
    expect((await updates()) - before).toBe(0);
    expect(await storedDocument(other)).toMatchObject(header);

    await change(true);
    await submit();
    await waitFor(async () => expect((await updates()) - before).toBe(4));
    expect(await storedDocument(other)).toMatchObject({ status: "draft", topics: [topicIds.team], adv_emb: false });
  });
});

describe("a new document", () => {
  it("opens in the knowledge hub, is listed there and begins with its title", async () => {
    const { document } = await openDocument("mia", "");
    const folder = { id: "folder", data: { droppable: true } };
    await act(() => document().handleNewMRCDocument(true, folder, "Trade fair", [{ id: topicIds.team }]) as never);
    const id = location.pathname.split("/").at(-1) as string;
    expect(location.pathname).toBe(addressOf(id));
    const stored = await storedDocument(id);
    expect(stored).toMatchObject({ title: "Trade fair", folderid: "folder", topics: [topicIds.team], status: "draft" });
    expect(linesOf(stored?.document)).toEqual(["Trade fair", ""]);
    await screen.findByText("New document created");
  });

  it("that nobody navigates to only gives its id", async () => {
    const { document } = await openDocument("mia", "");
    let id: string | undefined;
    await act(async () => {
      id = await document().handleNewMRCDocument(true, null, "New Canvas", [], "draft", false, "canvasRoot");
    });
    expect(await storedDocument(id as string)).toMatchObject({ title: "New Canvas", folderid: "canvasRoot" });
    expect(location.pathname).toBe(addressOf());
  });

  it("does not fetch back who has opened another one meanwhile", async () => {
    const other = await createDocument(["Other"]);
    const { document } = await openDocument("mia", "");
    await platform.disturb("/trainingdata/createDocument", { delayMs: 300 });
    const creation = act(() => document().createDocument(true));
    await goToDocument(other);
    await creation;
    await screen.findByText("New document created");
    expect(location.pathname).toBe(addressOf(other));
  });

  it("from generated text without a block fails with a word to the user", async () => {
    const { document } = await openDocument("mia", "");
    await act(() => document().handleCreationOfDocumentFromGnOutput([], "Answer", "questionAnswering"));
    await screen.findByText("A new document could not get created");
  });

  it("of the answerer opens at the answerer's address", async () => {
    const { document } = await openDocument("mia", "", { route: "rc", documentType: "readComprehensionTraining" });
    await act(() => document().createDocument(true));
    await waitFor(() => expect(location.pathname).toMatch(/\/answerer\/[\w-]+$/));
    const id = location.pathname.split("/").at(-1) as string;
    expect(await storedDocument(id)).toMatchObject({ scope: false, type: "readComprehensionTraining" });
    act(() => appHistory.push(addressOf()));
  });
});
