import type { ChatMessage } from "@page/data/model/chats";
import { AgentService } from "@page/data/services/AgentService";
import { ChatAnswerService } from "@page/data/services/ChatAnswerService";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { ChatService } from "@page/data/services/ChatService";
import { HostingService } from "@page/data/services/HostingService";
import { isOllamaRunning } from "@page/frame/state/appValues";
import { fireEvent, screen } from "@testing-library/react";
import { expect, it, onTestFinished, vi } from "vitest";
import { createChat, openChatScreen, signInBeforeEachTest } from "./testing/openChatScreen";

signInBeforeEachTest("mia");

/** From the oldest to the newest. */
const stored = async (chatId: string): Promise<ChatMessage[]> => {
  const { items } = (await ChatMessageService.getChatMessages(chatId)).data.messagesByChat;
  const timeOf = ({ creationTime, createdAt }: ChatMessage) => `${creationTime} ${createdAt}`;
  return items.sort((a, b) => timeOf(a).localeCompare(timeOf(b)));
};
const storedChat = async (chatId: string) => (await ChatService.getChat(chatId)).data.getChat;

it("stops the answer under way when the user asks on", async () => {
  const chatId = await createChat();
  const { send, view, messages } = await openChatScreen("mia", chatId);
  await send("How long can a tent come back?");
  const suggestion = await view.findByText("How does a return work?");
  await send("What does express delivery cost? Answer slowly.");
  await expect.poll(() => messages().at(-1)).toMatch(/working days|Express|parcel/i);
  fireEvent.click(suggestion);
  await expect.poll(messages).toHaveLength(6);
  expect((await stored(chatId)).map(({ status }) => status)).toEqual([
    null,
    "fulfilled",
    null,
    "cancelled",
    null,
    expect.not.stringMatching("cancelled"),
  ]);
  await view.findByRole("button", { name: "Send" });
});

it("hands what is written to a person when the chat was handed over", async () => {
  const getAnswerinChat = vi.spyOn(ChatAnswerService, "getAnswerinChat");
  const chatId = await createChat({ visibility: "widget", handedOffToHuman: true });
  const { send, messages } = await openChatScreen("mia", chatId);
  await send("I will call you at noon.");
  await expect.poll(messages).toEqual([expect.stringContaining("at noon")]);
  expect(await stored(chatId)).toMatchObject([{ role: "assistant", isAI: false, text: "I will call you at noon." }]);
  expect(getAnswerinChat).not.toHaveBeenCalled();
});

it("lets the user approve a plan, and write while it is carried out", async () => {
  const chatId = await createChat({ agent: "planner" });
  const { send, view, composer, messages } = await openChatScreen("mia", chatId);
  await send("Sort out the return of a tent");
  await expect.poll(async () => (await composer()).placeholder).toMatch(/^You can approve the plan/);
  fireEvent.click(view.getByRole("button", { name: "Approve" }));
  await expect.poll(async () => (await composer()).placeholder).toMatch(/^Provide feedback/);
  await send("Please hurry");
  await expect.poll(() => messages().at(-1)).toContain('Noted: "Please hurry"');
  expect((await stored(chatId)).filter(({ text }) => text === "Please hurry")).toHaveLength(1);
  await view.findByRole("button", { name: "Show artifacts" });
  await view.findByRole("button", { name: "Send" });
});

it("asks a plan to stop, and says so", async () => {
  const chatId = await createChat({ agent: "planner" });
  const { send, view, toast } = await openChatScreen("mia", chatId);
  await send("Sort out the return of a tent, slowly");
  await view.findByText(/I would go about/);
  fireEvent.click(view.getByRole("button", { name: "Cancel" }));
  await toast("Execution stop requested");
  expect(await storedChat(chatId)).toMatchObject({ forcePlannerStop: true, isAIReplying: false });
});

it("has a model on the user's machine answer, and stores as much as has come", async () => {
  const getAnswerinChat = vi.spyOn(ChatAnswerService, "getAnswerinChat");
  vi.spyOn(console, "error").mockReturnValue();
  const chatId = await createChat({ agent: "local" });
  const { send, view, composer, messages } = await openChatScreen("mia", chatId);
  await composer();
  await expect.poll(isOllamaRunning).toBe(true);
  await send("How long can a tent come back?");
  await expect.poll(() => messages().at(-1)).toMatch(/\w+ \w+ \w+/);
  fireEvent.click(await view.findByRole("button", { name: "Cancel" }));
  await view.findByRole("button", { name: "Send" });
  await expect.poll(async () => (await stored(chatId)).at(-1)?.text).toMatch(/^A return/);
  expect(getAnswerinChat).not.toHaveBeenCalled();

  isOllamaRunning(false);
  await send("Are you there?");
  await screen.findByText(/Ollama is not running/);
  expect(await composer()).toHaveProperty("value", "Are you there?");
});

it("brings the answer of a local model to the other windows", async () => {
  const chatId = await createChat({ agent: "local" });
  const [first, second] = [await openChatScreen("mia", chatId), await openChatScreen("mia", chatId)];
  await second.composer();
  await expect.poll(isOllamaRunning).toBe(true);
  const { updateChatMessage } = ChatMessageService;
  vi.spyOn(ChatMessageService, "updateChatMessage").mockImplementationOnce(async (...update) => {
    await expect.poll(second.messages).toHaveLength(2);
    return updateChatMessage(...update);
  });
  await first.send("How long can a tent come back?");
  await expect.poll(() => second.messages().at(-1)).toContain("A return is possible");
});

it.each([
  { late: "agents", delay: () => delayed(AgentService, "getBaseAgentsByWorkspaceID") },
  { late: "model providers", delay: () => delayed(HostingService, "getHostings") },
])("keeps what a local model shall answer from the platform while the $late are not known", async ({ delay }) => {
  const getAnswerinChat = vi.spyOn(ChatAnswerService, "getAnswerinChat");
  isOllamaRunning(true);
  delay();
  const { send, messages } = await openChatScreen("mia", await createChat({ agent: "local" }));
  await send("How long can a tent come back?");
  await expect.poll(() => messages().at(-1)).toContain("A return is possible");
  expect(getAnswerinChat).not.toHaveBeenCalled();
});

it("names the agent also when the news of its answer overtakes the reply to this window", async () => {
  const { createChatMessage } = ChatMessageService;
  vi.spyOn(ChatMessageService, "createChatMessage").mockImplementation(async (input) => {
    const reply = await createChatMessage(input);
    await new Promise((resolve) => setTimeout(resolve, 1500));
    return reply;
  });
  const { send, view, messages } = await openChatScreen("mia", await createChat());
  await send("How long can a tent come back?");
  await expect.poll(() => messages().at(-1)).toContain("You find this in");
  expect(view.queryAllByRole("article", { name: "Service desk" })).toHaveLength(1);
});

it("keeps what is being written when the agent and its picture come later", async () => {
  delayed(AgentService, "getBaseAgentsByWorkspaceID");
  const { composer, view } = await openChatScreen("mia", await createChat({ agent: "returns" }));
  const field = await composer();
  await expect.poll(() => view.queryAllByText("Returns and repairs")).not.toHaveLength(0);
  expect(view.queryByRole("textbox", { name: "Message" })).toBe(field);
});

function delayed<Name extends string>(
  service: { [Key in Name]: (...request: never[]) => Promise<unknown> },
  name: Name,
) {
  const ask = service[name];
  service[name] = async (...request) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return ask(...request);
  };
  onTestFinished(() => {
    service[name] = ask;
  });
}

it("shows the newest twenty messages, then twenty more with those that came since", async () => {
  const chatId = await createChat();
  const { workspaceID = "" } = (await storedChat(chatId)) ?? {};
  for (let creationTime = 1; creationTime <= 35; creationTime += 1) {
    const text = `Number ${creationTime}`;
    await ChatMessageService.createChatMessage({ chatID: chatId, workspaceID, text, role: "mia", creationTime });
  }
  const { send, view, messages } = await openChatScreen("mia", chatId);
  await expect.poll(messages).toHaveLength(20);
  expect(messages()[0]).toContain("Number 16");
  await send("Hello");
  await expect.poll(messages).toHaveLength(22);
  fireEvent.click(view.getByText("Load previous messages"));
  await expect.poll(messages).toHaveLength(37);
  expect(messages()[0]).toContain("Number 1");
  expect(view.queryByText("Load previous messages")).toBeNull();
});
