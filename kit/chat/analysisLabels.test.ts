import { expect, it } from "vitest";
import { mapStatusHistoryToLabels, mapStatusWithEmoji } from "./analysisLabels";

const history = [
  { activity: "replying", timestamp: 3 },
  { activity: "agent_functions", timestamp: 2 },
  { activity: "agent_functions", timestamp: 2 },
  { activity: "something_new", timestamp: 2 },
  { activity: "data_processing_completed", timestamp: 1 },
];

it("lists the stages of an analysis in their order, the running ones only while the answer is written", () => {
  expect(mapStatusHistoryToLabels(history, true)).toEqual([
    "🦉  Getting started...",
    "✔️  Agent tools explored",
    "🪄  Weaving magic...",
  ]);
  expect(mapStatusHistoryToLabels(history, false)).toEqual(["✔️  Agent tools explored"]);
});

it.each([
  { status: "skipped", isConditional: true, mark: "⭕" },
  { status: "condition_not_met", isConditional: true, mark: "🚫" },
  { status: "completed", isConditional: true, mark: "✔️" },
  { status: "failed", isConditional: false, mark: "❌" },
  { status: null, isConditional: true, mark: "🤔" },
  { status: "to_do", isConditional: false, mark: "⬜️" },
])("marks a task $status, conditional $isConditional, with $mark", ({ status, isConditional, mark }) => {
  expect(mapStatusWithEmoji(status, isConditional, status === "skipped")).toBe(mark);
});
