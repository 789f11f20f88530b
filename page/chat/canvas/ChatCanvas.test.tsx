import { readJson } from "@page/data/records";
import { ChatService } from "@page/data/services/ChatService";
import { TrainingDataService } from "@page/data/services/TrainingDataService";
import { createDocument, linesOf, storedDocument } from "@page/documents/testing/openDocument";
import { userIds } from "@platform/seed/ids";
import { fireEvent } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { chatDraftOf } from "../ChatDraft";
import { changeAgents, createChat, openChatScreen, signInBeforeEachTest } from "../testing/openChatScreen";
import { storedChat } from "../testing/storedChat";

signInBeforeEachTest("mia");

type ChatWindow = Awaited<ReturnType<typeof openChatScreen>>;
const canvasOf = ({ view }: ChatWindow) => view.queryByRole("region", { name: "Canvas" })?.textContent ?? "";
const storedLines = async (documentId: string) => linesOf(readJson((await storedDocument(documentId))?.document));

/** Writes a line under the title, as the platform tells of it. */
const write = (changesetId: string, text: string) => ({
  changesetId,
  operation: { type: "insert_node", path: [1], node: { type: "paragraph", children: [{ text }] } },
});
const agentWrites = (chatId: string, ...operations: object[]) =>
  ChatService.updateChat(chatId, { canvasOperations: JSON.stringify({ operations }) });

it("brings what the agent writes into the canvas once, in all windows and after a reload", async () => {
  const documentId = await createDocument(["Notice", "Kind regards"]);
  const chatId = await createChat({ canvasID: documentId });
  const windows = [await openChatScreen("mia", chatId), await openChatScreen("mia", chatId)];
  for (const window of windows) await expect.poll(() => canvasOf(window)).toContain("NoticeKind regards");

  await agentWrites(chatId, write("1", "Dear Halden,"));
  for (const window of windows) await expect.poll(() => canvasOf(window)).toContain("NoticeDear Halden,Kind regards");
  await expect.poll(() => storedChat(chatId)).toMatchObject({ canvasLastChangesetID: "1" });
  await expect.poll(() => storedLines(documentId)).toEqual(["Notice", "Dear Halden,", "Kind regards"]);
  for (const { unmount } of windows) unmount();

  // Nobody has noted how far it came.
  await ChatService.updateChat(chatId, { canvasLastChangesetID: null });
  const reloaded = await openChatScreen("mia", chatId);
  await expect.poll(() => canvasOf(reloaded)).toContain("Dear Halden,");
  await agentWrites(chatId, write("1", "Dear Halden,"), write("2", "Göteborg, 4 June"));
  await expect.poll(() => canvasOf(reloaded)).toContain("NoticeGöteborg, 4 JuneDear Halden,Kind regards");
});

it("writes down what was said before the user looked into another chat", async () => {
  const chatId = await createChat({ canvasID: await createDocument(["Notice"]) });
  const { recordings } = chatDraftOf(userIds.mia, chatId).canvasDictation;
  recordings.push(new Blob(["sound"]));
  const opened = await openChatScreen("mia", chatId);
  await expect.poll(() => canvasOf(opened)).toContain("How long can a customer return something?");
  expect(recordings).toEqual([]);
});

it("makes a canvas for a chat, or says that it could not", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  changeAgents({ agenticRAG: true });
  const chatId = await createChat();
  const opened = await openChatScreen("mia", chatId);
  vi.spyOn(TrainingDataService, "postTrainingData").mockResolvedValueOnce({ ok: false, data: null });
  fireEvent.click(await opened.view.findByRole("button", { name: "Enable Canvas" }));
  await opened.toast("Canvas failed to link to chat");
  fireEvent.click(await opened.view.findByRole("button", { name: "Enable Canvas" }));
  await opened.toast("Canvas linked to chat");
  await expect.poll(() => canvasOf(opened)).toContain("New Canvas");
  const { canvasID } = (await storedChat(chatId)) ?? {};
  expect(await storedDocument(canvasID ?? "")).toMatchObject({ title: "New Canvas", folderid: "canvasRoot" });
});

it("offers a new canvas in the place of one that was deleted", async () => {
  const chatId = await createChat({ canvasID: "gone" });
  const opened = await openChatScreen("mia", chatId);
  fireEvent.click(await opened.view.findByText("Press here for a new one"));
  await expect.poll(() => canvasOf(opened)).toContain("New Canvas");
});
