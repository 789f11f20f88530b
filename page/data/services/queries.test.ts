import { beforeAll, expect, it } from "vitest";
import { signInAs } from "../testing/signInAs";
import { AgentService } from "./AgentService";
import { ChatMessageService } from "./ChatMessageService";
import { ChatService } from "./ChatService";
import { UserService } from "./UserService";
import { WorkspaceService } from "./WorkspaceService";

const workspaceID = crypto.randomUUID();

beforeAll(() => signInAs("olivia"));

it.each([
  { chat: { visibility: "private", name: "A" }, isOwn: true },
  { chat: { visibility: null, name: "A" }, isOwn: true },
  { chat: { visibility: "private", name: null }, isOwn: false },
  { chat: { visibility: "private", name: null, handedOffToHuman: true }, isOwn: true },
  { chat: { visibility: "widget", name: "A" }, isWidgetOrJob: true },
  { chat: { visibility: "job", name: "New Chat" }, isWidgetOrJob: false },
  { chat: { visibility: "job", name: "New Chat", handedOffToHuman: true }, isWidgetOrJob: true },
] as const)("lists $chat among the right chats", async ({ chat, ...expected }) => {
  const { data } = await ChatService.createChat({ ...chat, workspaceID, creationTime: 1 });
  const isListed = async (widgetOrJob: boolean) => {
    const response = await ChatService.getChats(workspaceID, undefined, widgetOrJob);
    return response.data.chatsByWorkspace.items.some(({ id }) => id === data.createChat.id);
  };
  expect({ isOwn: await isListed(false), isWidgetOrJob: await isListed(true) }).toEqual({
    isOwn: false,
    isWidgetOrJob: false,
    ...expected,
  });
});

it("lists a chat's messages and an agent's instructions from the newest on", async () => {
  const [chatID, agentID] = [crypto.randomUUID(), crypto.randomUUID()];
  const texts = ["old", "new", "silent"];
  for (const [creationTime, text] of texts.entries()) {
    const humanFeedbackComment = text === "silent" ? null : "Be brief";
    const feedback = { humanFeedbackForInstruction: true, humanFeedbackComment };
    await ChatMessageService.createChatMessage({ chatID, agentID, workspaceID, text, creationTime, ...feedback });
  }
  const { data: ofChat } = await ChatMessageService.getChatMessages(chatID);
  expect(ofChat.messagesByChat.items.map(({ text }) => text)).toEqual(["silent", "new", "old"]);
  const { data: ofAgent } = await ChatMessageService.getChatMessagesByAgent(agentID);
  expect(ofAgent.messagesByAgent.items.map(({ text }) => text)).toEqual(["new", "old"]);
});

it("leaves out the agents that other agents made", async () => {
  const agent = { label: "A", goals: "", interpolationString: "", workspaceID };
  await AgentService.createAgent({ ...agent, ephemeralAgent: true });
  const { data } = await AgentService.createAgent(agent);
  const { data: listed } = await AgentService.getBaseAgentsByWorkspaceID(workspaceID);
  expect(listed.agentsByWorkspace.items.map(({ id }) => id)).toEqual([data.createAgent.id]);
});

it("gives the workspaces of a user, and not those that the user was removed from", async () => {
  const userID = crypto.randomUUID();
  const createWorkspace = (title: string, owner: string) =>
    WorkspaceService.createWorkspace({ title, userID: owner, visibility: "shared", type: "flat" });
  const memberships = [
    { workspace: await createWorkspace("Joined", "somebody"), isRemoved: false },
    { workspace: await createWorkspace("Removed", "somebody"), isRemoved: true },
    { workspace: await createWorkspace("Owned", userID), isRemoved: true },
    { workspace: { id: crypto.randomUUID() }, isRemoved: false },
  ];
  for (const { workspace, isRemoved } of memberships) {
    const { data } = await UserService.createWorkspaceUser(workspace.id, userID, "User");
    const { id, _version } = data.createUserWorkspaceType;
    if (isRemoved) await UserService.deleteWorkspaceUser(id, _version);
  }
  const responses = await WorkspaceService.getWorkspacesByUserID(userID);
  const titles = responses.map(({ data }) => data.getWorkspace?.title ?? null);
  expect(titles).toHaveLength(4);
  expect(titles.filter(Boolean).sort()).toEqual(["Joined", "Owned"]);
  await expect(WorkspaceService.getWorkspacesByUserID(crypto.randomUUID())).resolves.toEqual([]);
});

it("changes and finds a user", async () => {
  const { data } = await UserService.getUserByEmail("Olivia@Northwind.example");
  const [{ id }] = data.getUserIDByEmail ?? [];
  const { data: changed } = await UserService.updateUser({ id, userInstructions: "Answer briefly" });
  expect(changed.updateUser).toMatchObject({ id, userInstructions: "Answer briefly" });
  const { data: found } = await UserService.getUserByOwner(changed.updateUser.owner ?? "");
  expect(found.usersByOwner.items.map((user) => user.id)).toEqual([id]);
});
