import { expect, it } from "vitest";
import { composerPlaceholder } from "./composerPlaceholder";

const idle = { isTranscribing: false, isUploading: false, isListening: false };

it.each([
  { state: {}, text: "Ask me anything..." },
  { state: { placeholder: "Refine the image" }, text: "Refine the image" },
  { state: { handedOffToHuman: true, showWidgetChatsHistory: true }, text: "Reply back to the other human..." },
  { state: { canInteractWithChat: false, isListening: true }, text: "Cannot interact with chat" },
  { state: { isTranscribing: true, isUploading: true }, text: "Processing audio..." },
  {
    state: { forcePlannerStop: true, planningExecution: "plan_execution_in_progress" },
    text: "Stopping the plan...",
  },
  { state: { forcePlannerStop: true, planningExecution: "plan_execution_failed" }, text: "Ask me anything..." },
  {
    state: { isPlannerAcceptingFeedback: true, planningExecution: "plan_execution_in_progress" },
    text: "Provide feedback as the agent executes the plan...",
  },
  { state: { planningExecution: "plan_execution_in_progress" }, text: "Plan execution in progress..." },
] as const)("says '$text'", ({ state, text }) => {
  expect(composerPlaceholder({ ...idle, ...state })).toBe(text);
});
