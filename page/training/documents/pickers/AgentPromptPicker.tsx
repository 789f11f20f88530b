import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { steadyRegion } from "@page/controls/steadyRegion";
import { useAppHelpers } from "@page/state/useAppHelpers";
import css from "./pickers.module.css";
import type { AgentChoice } from "./useAgentChoice";

export interface AgentPromptPickerProps extends Omit<AgentChoice, "agentTopics"> {
  /** The chosen prompt. Undefined on screens that write each chosen prompt into the editor at once. */
  scope: string | undefined;
  onPromptChosen: (id: string) => void;
  isInModal?: boolean;
}

/** Chooses the agent that does the work and one of its prompts. */
export const AgentPromptPicker = steadyRegion(function AgentPromptPicker(props: AgentPromptPickerProps) {
  const { agents, agent, setAgent, isInModal = false, ...prompt } = props;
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
      <AppDropDown
        {...look}
        label="Agent"
        items={agents ?? []}
        propertyValue="id"
        selectedValue={agent?.id}
        placeholder={agents?.length === 0 ? "None yet" : undefined}
        onValueChange={setAgent}
        // The hidden field keeps its place until the agents are loaded.
        wrapperContainer={{ visibility: agents ? undefined : "hidden" }}
      />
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
});
