import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { fireEvent } from "@testing-library/react";
import { describe, expect, it, vi } from "vitest";
import { createChat, openChatScreen, signInBeforeEachTest } from "../testing/openChatScreen";
import { exchange, question, storedChat, storedMessages } from "../testing/storedChat";

signInBeforeEachTest("mia");

describe("a text that cannot be sent", () => {
  it("goes back to the user when the platform fails, and can be sent again", async () => {
    const chatId = await createChat();
    const { send, composer, messages, toast, view } = await openChatScreen("mia", chatId);
    vi.spyOn(console, "error").mockReturnValue();
    vi.spyOn(ChatMessageService, "createChatMessage").mockRejectedValueOnce(new Error("The network is gone"));
    await send(question);
    await toast("Chat message could not be added");
    expect(await composer()).toHaveProperty("value", question);
    await expect.poll(() => storedChat(chatId)).toMatchObject({ isAIReplying: false });
    // The screen hears of it a moment later.
    await view.findByRole("button", { name: "Send" });
    fireEvent.keyDown(await composer(), { key: "Enter" });
    // Beside these, the place of the answer that never came may stand.
    await expect.poll(messages).toEqual(expect.arrayContaining(exchange()));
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
    const { setTimeout } = window;
    vi.spyOn(window, "setTimeout").mockImplementation(((act: () => void, ms = 0, ...values: []) =>
      setTimeout(act, ms === 15_000 ? 500 : ms, ...values)) as typeof setTimeout);
    await send(request);
    const cancel = await view.findByRole("button", { name: "Cancel" });
    await expect.poll(() => fireEvent.click(cancel) && view.queryByRole("button", { name: "Send" })).toBeTruthy();
    await expect.poll(async () => (await storedMessages(chatId)).at(-1)?.status).toBe("cancelled");
    expect(await storedChat(chatId)).toMatchObject({ isAIReplying: false, activeMessageForAI: null });
  });
});
