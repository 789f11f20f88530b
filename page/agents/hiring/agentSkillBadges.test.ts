import type { Agent } from "@page/data/model/agents";
import { expect, it } from "vitest";
import { agentSkillBadges } from "./agentSkillBadges";

const six = { mode: "accuracy", hasCode: true, allowInternetSearch: true, charting: true, blender: true, hasNER: true };
const sixLabels = [
  "Operator",
  "Code execution",
  "Internet search",
  "Graphs enabled",
  "Reasoning",
  "Entity recognition",
];

it.each([
  [{}, []],
  [{ topK: 10 }, []],
  [{ mode: "custom", topK: 11 }, ["Unknown", "Bulk retrieval"]],
  [six, sixLabels],
  [{ ...six, hasModeration: true }, [...sixLabels, "1 more skills (Content safety)"]],
])("tells of %j", (agent, labels) => {
  const badges = agentSkillBadges(agent as Agent);
  expect(badges.map(({ label, others }) => (others ? `${label} (${others})` : label))).toEqual(labels);
});
