import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { ChatService } from "@page/data/services/ChatService";
import { uploadFile } from "@page/data/services/uploadFile";
import { userIds } from "@platform/seed/ids";
import { act, fireEvent } from "@testing-library/react";
import { describe, expect, it, onTestFinished, vi } from "vitest";
import { chatDraftOf } from "../ChatDraft";
import { withName } from "../composer/attachmentFiles";
import { createChat, goToChat, openChatScreen, signInBeforeEachTest } from "../testing/openChatScreen";
import { exchange, question, storedChat, storedMessages } from "../testing/storedChat";
import { noAttachments } from "./attachments";

signInBeforeEachTest("mia");

const loss = new Error("The network is gone");

/** Lets a test advance the clock, which goes on by itself, too. */
function takeClock() {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  return (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
}

describe("a text that cannot be sent", () => {
  it.each([
    { lost: "one of its messages", lose: () => vi.spyOn(ChatMessageService, "createChatMessage") },
    { lost: "the mark on the chat", lose: () => vi.spyOn(ChatService, "updateChat") },
  ])("goes back to the user when $lost is lost, and stands there once when it is sent anew", async ({ lose }) => {
    const chatId = await createChat();
    const { send, composer, messages, toast, view } = await openChatScreen("mia", chatId);
    const colleague = await openChatScreen("samir", chatId);
    vi.spyOn(console, "error").mockReturnValue();
    lose().mockRejectedValueOnce(loss);
    await send("Hwo long can a tent come back?");
    await toast("Chat message could not be added");
    expect(await composer()).toHaveProperty("value", "Hwo long can a tent come back?");
    await expect.poll(() => storedChat(chatId)).toMatchObject({ isAIReplying: false });
    // The screen learns of the change a moment later.
    await view.findByRole("button", { name: "Send" });
    await send(question);
    await expect.poll(messages).toEqual(exchange());
    await expect.poll(colleague.messages).toEqual(exchange());
    expect(await storedMessages(chatId)).toHaveLength(2);
  });

  it("finds its file again after a look into another chat, and leaves it there once it is sent", async () => {
    const [chatId, otherId] = [await createChat(), await createChat({ name: "Other" })];
    const { send, view, messages } = await openChatScreen("mia", chatId);
    const file = new File(["terms"], "terms.pdf");
    fireEvent.change(await view.findByLabelText("Upload files"), { target: { files: [file] } });
    const attached = () => view.queryByRole("button", { name: "Remove terms.pdf" });
    await expect.poll(attached).toBeTruthy();
    async function lookElsewhere() {
      goToChat(otherId);
      await view.findByRole("heading", { name: "Other" });
      expect(attached()).toBeNull();
      goToChat(chatId);
      await view.findByRole("heading", { name: "Test" });
    }
    await lookElsewhere();
    expect(attached()).toBeTruthy();
    await send(question);
    await expect.poll(messages).toEqual(exchange());
    expect((await storedMessages(chatId))[0]).toMatchObject({ files: [expect.stringMatching(/terms\.pdf$/)] });
    await lookElsewhere();
    expect(attached()).toBeNull();
  });

  it("has its file with it after a reload, which can be opened again", async () => {
    const chatId = await createChat();
    const upload = { importType: "imported_doc_files", filename: "w/1790000000000terms.pdf" };
    const { key, address } = await uploadFile(new File(["terms"], "Términos.pdf"), upload);
    const file = { key, address: withName(address, "Términos.pdf") };
    const draft = chatDraftOf(userIds.mia, chatId);
    draft.restore({ text: question, attachments: { ...noAttachments, file: [file] } });
    const open = vi.spyOn(window, "open").mockReturnValue(null);
    const { composer, view } = await openChatScreen("mia", chatId);
    expect(await composer()).toHaveProperty("value", question);
    await expect.poll(() => draft.attachments().file[0]?.address).toContain("signature=");
    fireEvent.click(view.getByRole("button", { name: "Open Términos.pdf" }));
    expect(open.mock.calls[0]?.[0]).toContain("signature=");
  });

  it("stands in the chat while it is under way, also for who looks elsewhere meanwhile", async () => {
    const [chatId, otherId] = [await createChat(), await createChat({ name: "Other" })];
    const { send, composer, view, messages, toast } = await openChatScreen("mia", chatId);
    const passTime = takeClock();
    const { createChatMessage } = ChatMessageService;
    let goOn = () => {};
    const isHeldUp = new Promise<void>((resolve) => {
      goOn = resolve;
    });
    vi.spyOn(ChatMessageService, "createChatMessage").mockImplementation(async (input) => {
      await isHeldUp;
      return createChatMessage(input);
    });
    await send(question);
    await expect.poll(messages).toEqual([expect.stringContaining(question)]);
    expect(await composer()).toHaveProperty("value", "");
    goToChat(otherId);
    await view.findByRole("heading", { name: "Other" });
    expect(messages()).toEqual([]);
    goToChat(chatId);
    await expect.poll(messages).toEqual([expect.stringContaining(question)]);
    await passTime(5);
    const notice = await toast("Your message is not sent yet. Still trying.");
    goOn();
    await expect.poll(messages).toEqual(exchange());
    expect(notice.isConnected).toBe(false);
  });

  it("counts as sent when only the reply is lost", async () => {
    const chatId = await createChat();
    const { send, messages } = await openChatScreen("mia", chatId);
    const { createChatMessage } = ChatMessageService;
    vi.spyOn(ChatMessageService, "createChatMessage").mockImplementation(async (input) => {
      await createChatMessage(input);
      throw loss;
    });
    await send(question);
    await expect.poll(messages).toEqual(exchange());
    expect(await storedMessages(chatId)).toHaveLength(2);
  });

  it("waits in its own chat, for its own author, while the user is elsewhere", async () => {
    const [chatId, otherId] = [await createChat(), await createChat({ name: "Other" })];
    const { send, composer, view, toast, unmount } = await openChatScreen("mia", chatId);
    vi.spyOn(console, "error").mockReturnValue();
    let fail = (_: Error) => {};
    const creation = new Promise<never>((_, reject) => {
      fail = reject;
    });
    vi.spyOn(ChatMessageService, "createChatMessage").mockReturnValue(creation);
    await send(question);
    fireEvent.input(await composer(), { target: { value: "And a canoe?" } });
    goToChat(otherId);
    await view.findByRole("heading", { name: "Other" });
    fail(loss);
    await toast("Chat message could not be added");
    expect(await composer()).toHaveProperty("value", "");
    goToChat(chatId);
    await view.findByRole("heading", { name: "Test" });
    expect(await composer()).toHaveProperty("value", `${question}\nAnd a canoe?`);
    unmount();
    const { composer: composerOfSamir } = await openChatScreen("samir", chatId);
    expect(await composerOfSamir()).toHaveProperty("value", "");
  });

  it("is refused with the platform's own words, and the next one goes through", async () => {
    const { send, messages, toast, view } = await openChatScreen("mia", await createChat());
    await send("Hello, error 401");
    await toast("This workspace has used up its requests for the month");
    await view.findByRole("button", { name: "Send" });
    await send(question);
    await expect.poll(messages).toEqual([expect.stringContaining("401"), expect.any(String), ...exchange()]);
  });

  it.each([
    { fault: "any other failure", request: "Hello, error 500" },
    { fault: "a long silence", request: "Hello, stay silent" },
  ])("waits on after $fault, but can be cancelled", async ({ request }) => {
    const chatId = await createChat();
    const { send, view } = await openChatScreen("mia", chatId);
    const passTime = takeClock();
    await send(request);
    const cancel = await view.findByRole("button", { name: "Cancel" });
    await passTime(15);
    await expect.poll(() => fireEvent.click(cancel) && view.queryByRole("button", { name: "Send" })).toBeTruthy();
    await expect.poll(async () => (await storedMessages(chatId)).at(-1)?.status).toBe("cancelled");
    await expect.poll(() => storedChat(chatId)).toMatchObject({ isAIReplying: false, activeMessageForAI: null });
  });
});
