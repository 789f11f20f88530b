import type { TreeviewItem } from "@page/controls/tree/TreeviewItem";
import type { Agent } from "@page/data/model/agents";
import type { StoredChat } from "@page/state/AppState";
import { expect, it } from "vitest";
import { buildChatsTree, shownChats } from "./chatsTree";

const agents = ["writer", "reader"].map((id) => ({ id, label: id, agentType: "Chatbot" }) as Agent);
const chat = (name: string, primaryRole: string, createdAt: string, visibility?: StoredChat["visibility"]) =>
  ({ id: name, name, primaryRole, createdAt: `${createdAt}:00`, visibility }) as StoredChat;

const outline = (items: TreeviewItem[] = []): string =>
  items.map(({ name, children }) => `${name}${children ? `(${outline(children)})` : ""}`).join(" ");

it("files chats under their agents and days, the newest first, those without an agent last, and one without a name too", () => {
  const chats = [
    chat("early", "reader", "2026-06-04T09"),
    chat("old", "reader", "2026-06-03T12"),
    chat("late", "reader", "2026-06-04T17"),
    { ...chat("orphan", "gone", "2026-06-01T12"), name: null },
  ];
  const tree = buildChatsTree(chats, agents);
  expect(outline(tree)).toBe(
    "writer() reader(04 Jun 26(late early) 03 Jun 26(old)) Agent not available(01 Jun 26(No title))",
  );
  expect(tree.at(-1)?.children?.[0]?.id).toBe("deleted_agents_id01 Jun 26");
});

it.each([
  { showWidgetChatsHistory: false, shown: "team job" },
  { showWidgetChatsHistory: true, shown: "job visitor" },
])("widget chats $showWidgetChatsHistory: $shown", ({ showWidgetChatsHistory, shown }) => {
  const chats = [chat("team", "", ""), chat("job", "", "", "job"), chat("visitor", "", "", "widget")];
  expect(
    shownChats(chats, showWidgetChatsHistory)
      .map(({ name }) => name)
      .join(" "),
  ).toBe(shown);
});
