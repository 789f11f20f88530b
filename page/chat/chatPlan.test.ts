import { describe, expect, it } from "vitest";
import { isBeingAnswered, planArtifactsOf } from "./chatPlan";

describe("the files that a plan has made", () => {
  const steps = [
    {
      images: { files_keys: [["a.png"], null, "b.png"], description_from_step_definition: "Drawn" },
      files: { files_keys: ["a.csv", ""], description_from_step_definition: "Counted" },
    },
    null,
    [{ audios: { files_keys: ["a.mp3"] } }],
  ];
  const files = [
    { file_key: "a.csv", file_type: "file", description_from_step_definition: "Counted" },
    { file_key: "a.png", file_type: "image", description_from_step_definition: "Drawn" },
    { file_key: "b.png", file_type: "image", description_from_step_definition: "Drawn" },
    { file_key: "a.mp3", file_type: "audio", description_from_step_definition: "" },
  ];

  it.each([
    { from: "a list", steps_artifacts: steps, artifacts: files },
    { from: "JSON text", steps_artifacts: JSON.stringify(steps), artifacts: files },
    { from: "nothing", steps_artifacts: undefined, artifacts: [] },
    { from: "text that is no JSON", steps_artifacts: "[{", artifacts: [] },
  ])("come from $from", ({ steps_artifacts, artifacts }) => {
    expect(planArtifactsOf({ steps_artifacts })).toEqual(artifacts);
  });
});

it.each([
  { mode: "chatter", isAIReplying: true, status: undefined, isAnswered: true },
  { mode: "chatter", isAIReplying: null, status: undefined, isAnswered: false },
  { mode: "planner", isAIReplying: null, status: undefined, isAnswered: false },
  { mode: "planner", isAIReplying: null, status: "step_requires_approval", isAnswered: true },
  { mode: "planner", isAIReplying: true, status: "plan_execution_completed", isAnswered: false },
  { mode: undefined, isAIReplying: true, status: "plan_execution_completed", isAnswered: false },
  { mode: "chatter", isAIReplying: true, status: "plan_execution_completed", isAnswered: true },
  { mode: "planner", isAIReplying: false, status: "plan_execution_in_progress", isAnswered: false },
] as const)("$mode, replying $isAIReplying, plan $status: answered $isAnswered", (chat) => {
  const { mode, isAIReplying, status, isAnswered } = chat;
  expect(isBeingAnswered({ isAIReplying, metadata: { planning_status: status } }, mode)).toBe(isAnswered);
});
