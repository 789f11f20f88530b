import { AppInputLabel } from "@kit/fields/AppInputLabel";
import { DatePicker } from "@kit/fields/dates/DatePicker";
import { AppFormDropDown } from "@kit/forms/fields/AppFormDropDown";
import { AppFormField } from "@kit/forms/fields/AppFormField";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormCell, useFormField } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { RecordFormActions } from "@page/controls/records/RecordFormActions";
import { RecordIdField } from "@page/controls/records/RecordIdField";
import { useSections } from "@page/controls/sections/SectionsContext";
import type { CustomPrompt } from "@page/data/model/integrations";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { FrequencyFields } from "./FrequencyFields";
import css from "./JobFormFields.module.css";
import { frequencies, timezoneOptions } from "./scheduleOptions";

interface JobFormFieldsProps {
  isEdit: boolean;
  jobID?: string;
  handleDeletion: () => void;
}

export function JobFormFields({ isEdit, jobID, handleDeletion }: JobFormFieldsProps) {
  return (
    <>
      {isEdit && <RecordIdField id={jobID} />}
      <Heading>Basic Information</Heading>
      <AppFormField
        name="name"
        label="Job Name"
        showTextInputLabel
        isMandatory
        placeholder="Daily Report Generation"
        autoCorrect={false}
      />
      <AppFormField
        name="description"
        label="Description"
        showTextInputLabel
        multiline
        placeholder="Describe what this job does..."
        textContainer={{ height: 150 }}
      />
      <Heading>Execution Configuration</Heading>
      <AgentField isEdit={isEdit} />
      <PromptArea />
      <Heading>Schedule Configuration</Heading>
      <AppFormSwitch name="isActive" label="Active" isCompact />
      <AppFormDropDown
        name="schedule.frequency"
        label="Frequency"
        showTextInputLabel
        isMandatory
        isElevated={false}
        items={frequencies}
      />
      <FrequencyFields />
      <AppFormDropDown
        name="timezone"
        label="Timezone"
        showTextInputLabel
        isMandatory
        isElevated={false}
        items={timezoneOptions}
      />
      <div className={css.pair}>
        <DateField name="startDate" label="Start Date" />
        <DateField name="endDate" label="End Date" />
      </div>
      <RecordFormActions isEdit={isEdit} onDelete={handleDeletion} />
    </>
  );
}

const Heading = ({ children }: { children: string }) => (
  <AppText fontWeight="bold" className={css.heading} style={{ fontSize: "var(--base_font_size)" }}>
    {children}
  </AppText>
);

/** The prompts that an agent may use: its own, and those that name no agent. */
const promptsForAgent = (prompts: readonly CustomPrompt[], agentID?: string | null) =>
  prompts.filter(
    ({ availableToAgents }) => !agentID || !availableToAgents?.length || availableToAgents.includes(agentID),
  );

function AgentField({ isEdit }: { isEdit: boolean }) {
  const { agents, customPrompts } = useAppStateManager().state;
  const form = useFormCell();

  function dropForeignPrompt(agentID: string) {
    const { customPromptID } = form().values;
    if (isEdit || promptsForAgent(customPrompts, agentID).some(({ id }) => id === customPromptID)) return;
    form().setFieldValue("customPromptID", "");
  }
  return (
    <AppFormDropDown
      name="agentID"
      label="Agent"
      showTextInputLabel
      isMandatory
      isElevated={false}
      translateLabels={false}
      items={[
        { label: "Select an agent", value: "" },
        ...agents.filter(({ mode }) => mode !== "planner").map(({ id, label }) => ({ label, value: id })),
      ]}
      _onValueChange={dropForeignPrompt}
    />
  );
}

function PromptArea() {
  const { customPrompts, activeWorkspaceID, listStates } = useAppStateManager().state;
  const { setDisplayedView } = useSections();
  const agentID = useFormField("agentID").value as string | undefined;
  const forcedPrompt = useFormField("forcedPrompt").value;
  const prompts = promptsForAgent(customPrompts, agentID);

  if (forcedPrompt) {
    return (
      <AppFormField
        name="forcedPrompt"
        label="Forced prompt"
        showTextInputLabel
        multiline
        maxCharacters={1024}
        placeholder="Enter a custom prompt to override the selected prompt (optional)"
        textContainer={{ minHeight: 120 }}
      />
    );
  }
  if (agentID && prompts.length === 0 && listStates.customPrompts === "ready") {
    return (
      <>
        <Heading>Prompt</Heading>
        <AppPlaceholderView
          icon={Assets.icons.orbit}
          size={25}
          mainCaption="No prompts available"
          subCaption="Create a prompt for this agent"
          isClickable
          onPress={() => {
            setDisplayedView("GENERATOR_SETTINGS");
            appHistory.push(`/workspaces/${activeWorkspaceID}/settings/generator_settings`);
          }}
        />
      </>
    );
  }
  return (
    <AppFormDropDown
      name="customPromptID"
      label="Prompt"
      showTextInputLabel
      isMandatory
      isElevated={false}
      translateLabels={false}
      enabled={Boolean(agentID)}
      items={[
        { label: agentID ? "Select a prompt" : "Select an agent first", value: "" },
        ...prompts.map(({ id, interpolationString }) => ({ label: interpolationString, value: id })),
      ]}
    />
  );
}

function DateField({ name, label }: { name: string; label: string }) {
  const { value, setValue } = useFormField(name, label);
  return (
    <div className={css.date}>
      <AppInputLabel label={label} style={{ marginLeft: 5 }} />
      <DatePicker
        accessibilityLabel={label}
        value={value ? new Date(value as string) : null}
        placeholder="Optional"
        onChange={(date) => setValue(date.toISOString())}
        onClear={() => setValue(null)}
      />
    </div>
  );
}
