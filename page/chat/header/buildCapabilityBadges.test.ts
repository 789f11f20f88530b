import type { Agent, Hosting } from "@page/data/model/agents";
import { expect, it } from "vitest";
import { buildCapabilityBadges } from "./buildCapabilityBadges";

const capable: Partial<Agent> = { mode: "retriever", hasCode: true, charting: true };
const pool = (count: number) => Array.from({ length: count }, (_, index) => String(index));
const ollama: Pick<Hosting, "type"> = { type: "ollama" };

it.each([
  {
    agent: capable,
    chat: { visibility: "private", handedOffToHuman: true },
    badges: ["Human handoff - agent disabled"],
  },
  { agent: capable, hosting: ollama, chat: {}, badges: ["Ollama hosting - no tools available"] },
  { agent: capable, chat: { visibility: "public" }, badges: ["Code execution", "Charting", "Public conversation"] },
  {
    agent: { ...capable, hasTopicsContext: true, allowedTopics: '[{"id":"1"}]' },
    chat: { visibility: "job" },
    badges: ["Knowledge hub", "Code execution", "Charting"],
  },
  {
    agent: { hasTopicsContext: true, allowedTopics: "[]" },
    chat: { visibility: "widget" },
    badges: ["No tools available"],
  },
  { agent: {}, chat: { visibility: "private" }, badges: ["Private conversation"] },
  { agent: { mode: "planner" }, chat: { visibility: "private" }, badges: ["No agents available"] },
  { agent: { mode: "planner", plannerAutoAgentSpawn: true }, chat: {}, badges: ["Can dynamically generate agents"] },
  {
    agent: { mode: "planner", agentsPool: pool(1) },
    chat: { visibility: "incognito" },
    badges: ["Incognito conversation", "Access to 1 agent"],
  },
  {
    agent: { mode: "planner", agentsPool: pool(3), plannerAutoAgentSpawn: true },
    chat: {},
    badges: ["Access to 3 agents + dynamic generation"],
  },
] as const)("shows $badges", ({ agent, chat, badges, ...rest }) => {
  const hosting = "hosting" in rest ? rest.hosting : undefined;
  expect(buildCapabilityBadges(agent as Partial<Agent>, hosting, chat).map(({ description }) => description)).toEqual(
    badges,
  );
});
