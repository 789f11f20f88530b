import type { Agent } from "@page/data/model/agents";
import { ChatMode, HostingType } from "@page/data/model/enumerations";
import { expect, it } from "vitest";
import { agentRights, quickQuestionsOf } from "./agentRights";

it.each<{ agent: Partial<Agent>; rights: string[] }>([
  { agent: { allowImagesUpload: true }, rights: ["allowImagesUpload"] },
  { agent: { allowDocsUpload: true, mode: ChatMode.CHATTER }, rights: ["allowFileUpload"] },
  { agent: { allowDocsUpload: true, mode: ChatMode.PLANNER }, rights: ["allowFileUpload", "allowMiscFileTypes"] },
  { agent: { allowDocsUpload: true, mode: ChatMode.CODER }, rights: ["allowFileUpload", "allowCodeUpload"] },
  { agent: { hasCode: true, mode: ChatMode.CODER }, rights: ["allowFileUpload", "allowMiscFileTypes"] },
  { agent: { hasCode: true, mode: ChatMode.CHATTER }, rights: ["allowFileUpload"] },
])("an agent with $agent: $rights", ({ agent, rights }) => {
  const given = Object.entries(agentRights(agent as Agent)).filter(([, isAllowed]) => isAllowed);
  expect(given.map(([name]) => name)).toEqual(rights);
  expect(agentRights(agent as Agent, { type: HostingType.OLLAMA } as never)).toEqual({});
});

it("splits quick questions at semicolons", () => {
  expect(quickQuestionsOf("How does\n a return work?; When?;\n;")).toEqual(["How does a return work?", "When?"]);
  expect(quickQuestionsOf(null)).toEqual([]);
});
