import { expect, it } from "vitest";
import { findMention, matchingPrompts, matchingTools } from "./mentions";

it.each([
  { text: "@", found: { kind: "prompt", query: "", start: 0 } },
  { text: "write to eva@northwind", found: { kind: "prompt", query: "northwind", start: 12 } },
  { text: "@dutch and ~char", found: { kind: "tool", query: "char", start: 11 } },
  { text: "~chart @du", found: { kind: "prompt", query: "du", start: 7 } },
  { text: "@dutch please", found: undefined },
  { text: "~chart\n", found: undefined },
  { text: "no sign", found: undefined },
])("before the caret, '$text' names $found.query", ({ text, found }) => {
  expect(findMention(text)).toEqual(found);
});

it("offers an agent's own prompts by their words or their label", () => {
  const prompt = (id: string, interpolationString: string, label: string, availableToAgents = ["a"]) => ({
    id,
    interpolationString,
    label,
    availableToAgents,
    workspaceID: "w",
  });
  const prompts = [
    prompt("1", "Translate into DUTCH", "Letter"),
    prompt("2", "Sum it up", "Dutch summary"),
    prompt("3", "Translate into Dutch", "Letter", ["b"]),
    prompt("4", "Sum it up", "Summary"),
  ];
  expect(matchingPrompts(prompts, "a", "dut").map(({ id }) => id)).toEqual(["1", "2"]);
  expect(matchingPrompts(prompts, "a", "")).toHaveLength(3);
  expect(matchingPrompts(prompts, undefined, "")).toEqual([]);
});

it("offers the tools of the agent's mode", () => {
  expect(matchingTools("planner", "").map(({ id }) => id)).toEqual([
    "conversation_retrieval",
    "deep_thinking",
    "introspection",
    "long_term_memory",
  ]);
  expect(matchingTools("retriever", "CODE").map(({ description }) => description)).toEqual([
    "Execute code to create files",
  ]);
});
