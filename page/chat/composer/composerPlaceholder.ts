import type { ComposerState } from "./ChatInputProps";

interface Activity {
  isTranscribing: boolean;
  isUploading: boolean;
  isListening: boolean;
}

/** The placeholder of the text area. Of several states that apply, the first one decides. */
export function composerPlaceholder(state: ComposerState & Activity): string {
  const { planningExecution, canInteractWithChat = true } = state;
  const isPlanRunning = planningExecution === "plan_execution_in_progress";
  const texts: [unknown, string][] = [
    [state.handedOffToHuman, "Reply back to the other human..."],
    [state.showWidgetChatsHistory || !canInteractWithChat, "Cannot interact with chat"],
    [state.isTranscribing, "Processing audio..."],
    [state.isUploading, "Uploading file..."],
    [state.isListening, "Listening..."],
    [state.isSpeechGettingProcessed, "Generating speech..."],
    [state.forcePlannerStop && planningExecution !== "plan_execution_failed", "Stopping the plan..."],
    [
      planningExecution === "step_requires_approval",
      "You can approve the step by typing 'approve', 'okay' or 'reject'...",
    ],
    [
      planningExecution === "planning_requires_approval",
      "You can approve the plan by typing 'approve', 'okay' or ask the agent to change the execution plan...",
    ],
    [planningExecution === "step_requires_desktop", "Desktop agent is executing the step..."],
    [state.isPlannerAcceptingFeedback && isPlanRunning, "Provide feedback as the agent executes the plan..."],
    [isPlanRunning, "Plan execution in progress..."],
  ];
  return texts.find(([holds]) => holds)?.[1] ?? state.placeholder ?? "Ask me anything...";
}
