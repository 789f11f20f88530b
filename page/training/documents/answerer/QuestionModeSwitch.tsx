import type { QuantumDocument } from "@kit/editor/documentValues";
import { appSwitches } from "@page/state/appSettings";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { AIQuestionsSwitch } from "../optionalParts";
import { AgentPromptPicker } from "../pickers/AgentPromptPicker";
import type { AgentChoice } from "../pickers/useAgentChoice";
import type { AIQuestionsSwitchProps } from "./aiQuestions/AIQuestionsSwitch";

export interface QuestionModeSwitchProps extends AgentChoice, AIQuestionsSwitchProps {
  forceEditorWithValue: (blocks: QuantumDocument) => void;
  isInModal?: boolean;
}

/** Chooses the agent that answers, and one of its prompts as the first questions. */
export function QuestionModeSwitch({ forceEditorWithValue, ...props }: QuestionModeSwitchProps) {
  const { isAutoQuestionOn, setIsAutoQuestionModeOn, parseInProgress, ...picker } = props;
  const { customPrompts } = useAppStateManager().state;

  function fillIn(id: string) {
    const prompt = customPrompts.find(({ type }) => type === id);
    if (id === "generation" || !prompt) return;
    forceEditorWithValue([{ type: "paragraph", children: [{ text: prompt.interpolationString ?? "" }] }]);
  }
  return (
    <>
      <AgentPromptPicker {...picker} scope={undefined} onPromptChosen={fillIn} />
      {appSwitches.isAIQuestionsEnabled && (
        <AIQuestionsSwitch {...{ isAutoQuestionOn, setIsAutoQuestionModeOn, parseInProgress }} />
      )}
    </>
  );
}
