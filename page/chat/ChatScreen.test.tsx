import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { ChatService } from "@page/data/services/ChatService";
import { userIds } from "@platform/seed/ids";
import { fireEvent } from "@testing-library/react";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { createChat, goToChat, openChatScreen, platform, signInAs } from "./testing/openChatScreen";

beforeEach(async () => void (await signInAs("mia")));
afterEach(async () => {
  vi.restoreAllMocks();
  await platform.reset();
});

const question = "How long can a tent come back?";
const lastWords = "You find this in Returns and refunds.";
/** The question and the complete answer, once each. */
const exchange = (text = question) => [expect.stringContaining(text), expect.stringContaining(lastWords)];
const soon = { timeout: 10_000 };

const storedMessages = async (chatId: string) =>
  (await ChatMessageService.getChatMessages(chatId)).data.messagesByChat.items.reverse();
const storedChat = async (chatId: string) => (await ChatService.getChat(chatId)).data.getChat;

describe("the answer ends up complete in its own chat, once", { timeout: 20_000 }, () => {
  it("in two windows", async () => {
    const chatId = await createChat();
    const [first, second] = [await openChatScreen("mia", chatId), await openChatScreen("mia", chatId)];
    await second.composer();
    await first.send(question);
    await expect.poll(first.messages, soon).toEqual(exchange());
    await expect.poll(second.messages, soon).toEqual(exchange());
    await expect.poll(() => storedChat(chatId)).toMatchObject({ isAIReplying: false, activeMessageForAI: null });
    for (const { view } of [first, second]) expect(view.queryByRole("button", { name: "Cancel" })).toBeNull();
  });

  it.each([
    { fault: "twice", disturbance: { effect: "twice" } },
    { fault: "late and out of order", disturbance: { delayMs: 300, times: 5 } },
    { fault: "over a socket that dies in the middle", disturbance: { effect: "drop", times: 1 } },
  ])("when its events come $fault", async ({ disturbance }) => {
    const chatId = await createChat();
    const { composer, send, messages, view } = await openChatScreen("mia", chatId);
    await composer();
    vi.spyOn(console, "error").mockReturnValue();
    await platform.disturb("onUpdateChatMessageByChatIDEvent.event", disturbance);
    await send(question);
    await expect.poll(messages, soon).toEqual(exchange());
    await expect.poll(() => view.queryByRole("button", { name: "Send" }), soon).toBeTruthy();
  });

  it("when every event is lost and only the connection comes back", async () => {
    const chatId = await createChat();
    const { composer, send, messages } = await openChatScreen("mia", chatId);
    await composer();
    vi.spyOn(console, "error").mockReturnValue();
    await platform.disturb("onUpdateChatMessageByChatIDEvent.event", { effect: "lose" });
    await send(question);
    await expect.poll(async () => (await storedMessages(chatId)).at(-1)?.status, soon).toBe("fulfilled");
    await platform.reset("onUpdateChatMessageByChatIDEvent.event");
    await platform.disturb("onUpdateChatMessageByChatIDEvent.event", { effect: "drop", times: 1 });
    // Any event will do to notice.
    await ChatMessageService.updateChatMessage((await storedMessages(chatId))[0]?.id ?? "", { adminChecked: true });
    await expect.poll(messages, soon).toEqual(exchange());
  });

  it("when the user leaves while it is sent, and comes back", async () => {
    const [chatId, otherId] = [await createChat(), await createChat({ name: "Other" })];
    const { send, messages, view } = await openChatScreen("mia", chatId);
    await platform.disturb("createChatMessage", { delayMs: 500, times: 2 });
    await send(question);
    goToChat(otherId);
    await view.findByRole("heading", { name: "Other" });
    await expect.poll(async () => (await storedMessages(chatId)).at(-1)?.status, soon).toBe("fulfilled");
    expect(messages()).toEqual([]);
    expect(await storedMessages(otherId)).toEqual([]);
    goToChat(chatId);
    await expect.poll(messages, soon).toEqual(exchange());
  });

  it("when the user comes back in the middle of it", async () => {
    const [chatId, otherId] = [await createChat(), await createChat({ name: "Other" })];
    const { send, messages, view } = await openChatScreen("mia", chatId);
    await send(`${question} slowly`);
    await expect.poll(() => messages().at(-1), soon).toContain("sixty");
    goToChat(otherId);
    await view.findByRole("heading", { name: "Other" });
    expect(view.queryByRole("button", { name: "Cancel" })).toBeNull();
    goToChat(chatId);
    await view.findByRole("button", { name: "Cancel" });
    await expect.poll(messages, soon).toEqual(exchange());
  });
});

describe("a text that cannot be sent", { timeout: 20_000 }, () => {
  it("goes back to the user when the platform fails, and can be sent again", async () => {
    const chatId = await createChat();
    const { send, composer, messages, toast } = await openChatScreen("mia", chatId);
    vi.spyOn(console, "error").mockReturnValue();
    await platform.disturb("createChatMessage", { effect: "fail", times: 2 });
    await send(question);
    await toast("Chat message could not be added");
    expect(await composer()).toHaveProperty("value", question);
    await expect.poll(() => storedChat(chatId)).toMatchObject({ isAIReplying: false });
    fireEvent.keyDown(await composer(), { key: "Enter" });
    await expect.poll(messages, soon).toEqual(exchange());
  });

  it("is refused with the platform's own words, and the next one goes through", async () => {
    const { send, messages, toast, view } = await openChatScreen("mia", await createChat());
    await send("Hello, error 401");
    await toast("This workspace has used up its requests for the month");
    await view.findByRole("button", { name: "Send" });
    await send(question);
    await expect.poll(messages, soon).toEqual([expect.stringContaining("401"), expect.any(String), ...exchange()]);
  });

  it("waits on after any other failure, but can be cancelled", async () => {
    const chatId = await createChat();
    const { send, view } = await openChatScreen("mia", chatId);
    await send("Hello, error 500");
    const cancel = await view.findByRole("button", { name: "Cancel" });
    await expect.poll(() => fireEvent.click(cancel) && view.queryByRole("button", { name: "Send" }), soon).toBeTruthy();
    await expect.poll(async () => (await storedMessages(chatId)).at(-1)?.status).toBe("cancelled");
    expect(await storedChat(chatId)).toMatchObject({ isAIReplying: false, activeMessageForAI: null });
  });
});

const whatWasAsked = async () => {
  const counts = await platform.counts();
  return ["messagesByChat", "onUpdateChat"].filter((name) => counts[name]);
};

describe("who may read a chat", { timeout: 20_000 }, () => {
  it.each([
    { visibility: "private", isReadable: false },
    { visibility: "incognito", isReadable: false },
    { visibility: "job", isReadable: false },
    { visibility: "widget", isReadable: true },
  ] as const)("somebody else's $visibility chat by its address: $isReadable", async ({ visibility, isReadable }) => {
    const chatId = await createChat({ visibility, createdBy: userIds.samir });
    const { view } = await openChatScreen("mia", chatId);
    if (isReadable) await view.findByPlaceholderText("Cannot interact with chat");
    else await view.findByText("Chat not available");
    await expect.poll(whatWasAsked).toEqual(isReadable ? ["messagesByChat", "onUpdateChat"] : []);
  });
});
