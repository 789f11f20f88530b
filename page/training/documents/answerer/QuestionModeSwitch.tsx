import type { QuantumDocument } from "@kit/editor/documentValues";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { AgentPromptPicker } from "../pickers/AgentPromptPicker";
import type { AgentChoice } from "../pickers/useAgentChoice";

export interface QuestionModeSwitchProps extends AgentChoice {
  forceEditorWithValue: (blocks: QuantumDocument) => void;
  isInModal?: boolean;
}

/** Who answers, and the questions to begin with. */
export function QuestionModeSwitch({ forceEditorWithValue, ...picker }: QuestionModeSwitchProps) {
  const { customPrompts } = useAppStateManager().state;

  function fillIn(id: string) {
    const prompt = customPrompts.find(({ type }) => type === id);
    if (id === "generation" || !prompt) return;
    forceEditorWithValue([{ type: "paragraph", children: [{ text: prompt.interpolationString ?? "" }] }]);
  }
  return <AgentPromptPicker {...picker} scope={undefined} onPromptChosen={fillIn} />;
}
