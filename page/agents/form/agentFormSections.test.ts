import { expect, it } from "vitest";
import { agentFormSections, type DecidingFacts } from "./agentFormSections";

const knowing: Partial<DecidingFacts> = { hasTopicsContext: true, hasCode: true, agenticRAG: true };
const local: Partial<DecidingFacts> = { ...knowing, isLocalModelAgent: true };

it.each<[DecidingFacts["mode"], Partial<DecidingFacts>, string]>([
  [
    "retriever",
    knowing,
    "Hooks Knowledge Functions Internet Instructions Feedback Planning Tools Languages Appearance Moderation Models Channels Advanced Scores",
  ],
  [
    "retriever",
    { hasCode: true, restrictedAccess: true },
    "Functions Internet Instructions Feedback Planning Tools Languages Moderation Models Channels Advanced Scores",
  ],
  [
    "coder",
    knowing,
    "Hooks Knowledge Instructions Feedback Languages Appearance Moderation Models Channels Advanced Scores",
  ],
  ["coder", local, "Instructions Languages Appearance Models Advanced"],
  [
    "chatter",
    knowing,
    "Instructions Feedback Tools Images Videos Languages Appearance Moderation Models Channels Advanced Scores",
  ],
  ["chatter", local, "Instructions Languages Appearance Models Advanced"],
  ["planner", knowing, "Planning Tools Models Channels Advanced"],
  ["computer", knowing, "Instructions Desktop Feedback Moderation Models Channels Advanced"],
  ["retriever", { isChatBot: false, hasTopicsContext: true }, "Knowledge Models Advanced"],
])("shows a %s agent with %o its sections", (mode, others, expected) => {
  const facts = { mode, isChatBot: true, isLocalModelAgent: false, ...others };
  const shown = agentFormSections.filter((section) => section.isShown(facts));
  expect(shown.map(({ shortTitle }) => shortTitle).join(" ")).toBe(expected);
});
