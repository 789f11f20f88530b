import { AppSpinner } from "@kit/foundation/AppSpinner";
import { useObservable } from "@kit/foundation/ObservableValue";
import { isLargerScreen } from "@page/state/appValues";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { AgentPromptPicker, type AgentPromptPickerProps } from "../pickers/AgentPromptPicker";

export interface GeneratorAgentPromptPickerProps extends Omit<AgentPromptPickerProps, "onPromptChosen"> {
  setScope: (id: string) => void;
  setPrompt: (id: string) => void;
}

/** Chooses the agent that writes, and a prompt to begin with. In narrow windows this is among the options. */
export function GeneratorAgentPromptPicker({ setScope, setPrompt, ...picker }: GeneratorAgentPromptPickerProps) {
  const { generationConfigData } = useAppStateManager().state;
  const hasRoom = useObservable(isLargerScreen);
  if (!generationConfigData?.styles?.length)
    return <AppSpinner size={20} containerStyle={{ flex: "none", height: 43 }} />;
  if (!hasRoom && !picker.isInModal) return null;
  return (
    <AgentPromptPicker
      onPromptChosen={(id) => {
        setScope(id);
        setPrompt(id);
      }}
      {...picker}
    />
  );
}
