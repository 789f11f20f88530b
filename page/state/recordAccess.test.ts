import type { Agent } from "@page/data/model/agents";
import type { Chat } from "@page/data/model/chats";
import { expect, it } from "vitest";
import { readableChats, usableAgents } from "./recordAccess";

const user = { userId: "me", isAdmin: false, isAIEngineer: false };
const engineer = { ...user, isAIEngineer: true };
const admin = { ...engineer, isAdmin: true };

const agent = (label: string, fields: Partial<Agent> = {}) =>
  ({ id: label, label, workspaceID: "W", agentType: "Chatbot", ...fields }) as Agent;

const agents = [
  agent("open"),
  agent("for me", { restrictedAccess: true, restrictedAccessUsers: ["me"] }),
  agent("for others", { restrictedAccess: true, restrictedAccessUsers: ["you"] }),
  agent("template", { workspaceID: "root" }),
  agent("analyst", { agentType: "BusinessAnalyst" }),
  agent("gone", { _deleted: true }),
];

it.each([
  { reader: user, expected: ["for me", "open"] },
  { reader: { ...user, userId: undefined }, expected: ["open"] },
  { reader: engineer, expected: ["for me", "open"] },
  { reader: admin, expected: ["for me", "for others", "open", "template"] },
])("gives each reader the agents that are open to them: $expected", ({ reader, expected }) => {
  expect(usableAgents(agents, "W", reader).map(({ label }) => label)).toEqual(expected);
});

const chat = (name: string | null, visibility: Chat["visibility"], createdBy = "you") =>
  ({ id: `${name}`, name, visibility, createdBy }) as Chat;

const chats = [
  chat("team", "public"),
  chat("old", null),
  chat("mine", "private", "me"),
  chat("yours", "private"),
  chat("my secret", "incognito", "me"),
  chat("your secret", "incognito"),
  chat(null, "public"),
  chat("visitor", "widget"),
  chat("nightly", "job"),
];

it.each([
  { reader: user, widgetOrJob: false, expected: ["team", "old", "mine", "my secret"] },
  { reader: { ...user, userId: undefined }, widgetOrJob: false, expected: ["team", "old"] },
  { reader: engineer, widgetOrJob: false, expected: ["team", "old", "mine", "yours", "my secret"] },
  { reader: user, widgetOrJob: true, expected: ["visitor"] },
  { reader: engineer, widgetOrJob: true, expected: ["visitor", "nightly"] },
])("gives each reader the chats that they may read: $expected", ({ reader, widgetOrJob, expected }) => {
  expect(readableChats(chats, widgetOrJob, reader).map(({ name }) => name)).toEqual(expected);
});
