import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { useAppHelpers } from "@page/state/useAppHelpers";
import css from "./pickers.module.css";
import type { AgentChoice } from "./useAgentChoice";

export interface AgentPromptPickerProps extends AgentChoice {
  /** The chosen prompt; none where each choice is filled in at once. */
  scope: string | undefined;
  onPromptChosen: (id: string) => void;
  isInModal?: boolean;
}

/** Who does the work, and which of this agent's prompts it begins with. */
export function AgentPromptPicker({ agents, agent, setAgent, isInModal = false, ...prompt }: AgentPromptPickerProps) {
  const { getPromptsByAgent } = useAppHelpers();
  const look = {
    showTextInputLabel: true,
    isLabelBeside: !isInModal,
    inputLabelStyle: { marginLeft: isInModal ? 5 : 0 },
    isElevated: false,
    dropDownStyle: { minWidth: 170, maxWidth: isInModal ? undefined : 250 },
  };
  return (
    <div className={css.pickers} data-stacked={isInModal || undefined}>
      {agents && (
        <AppDropDown
          {...look}
          label="Agent"
          items={agents}
          propertyValue="id"
          selectedValue={agent?.id}
          onValueChange={setAgent}
        />
      )}
      <AppDropDown
        {...look}
        label="Prompt  "
        items={getPromptsByAgent(agent?.id ?? "")}
        propertyLabel="name"
        propertyValue="id"
        selectedValue={prompt.scope}
        placeholder="Manual"
        onValueChange={prompt.onPromptChosen}
      />
    </div>
  );
}
