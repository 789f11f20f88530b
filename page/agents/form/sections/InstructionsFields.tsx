import { _tools, type AgentTool } from "@page/controls/agentTools";
import { useAgentForm, useAgentValues } from "../AgentFormContext";
import type { AgentValues } from "../AgentValues";
import { TextField } from "../fields/AgentFields";

export function InstructionsFields() {
  const { models } = useAgentForm();
  const { mode } = useAgentValues("mode");
  return (
    <>
      <TextField
        name="interpolationString"
        placeholder="Interpolation_role_placeholder"
        isMandatory
        limit={8000}
        minHeight={480}
      />
      {!models.isLocalModelAgent && <ToolingGuidelines />}
      {!models.isLocalModelAgent && mode === "retriever" && (
        <TextField name="noKnowledgeDefaultAnswer" placeholder="no_knowledge_placeholder" limit={255} minHeight={120} />
      )}
      <TextField name="defaultAnswer" placeholder="default_answer_placeholder" limit={255} minHeight={120} />
      <TextField name="goals" placeholder="goals_passage_placeholder" limit={2048} minHeight={240} />
      <TextField name="inhibitionPassage" placeholder="inhibition_passage_placeholder" limit={512} minHeight={120} />
      <TextField name="pertinencePassage" placeholder="pertinance_passage_placeholder" limit={512} minHeight={120} />
    </>
  );
}

function ToolingGuidelines() {
  const values = useAgentValues(
    "mode",
    "llmBaseModel",
    "emailAsSender",
    "phoneNumberAsSender",
    "whatsappNumberAsSender",
  );
  return (
    <TextField
      name="customToolingInstructions"
      placeholder="guidelines_placeholder"
      limit={4096}
      minHeight={120}
      mentioning
      mentions={toolMentionOptions(_tools, values)}
      maxMentionsMenuHeight={390}
    />
  );
}

const thinkingModels = ["drevant_15", "plivara_15"];

/**
 * The tools that the instructions can mention: those of the agent's mode, and those for which the agent has a sender or
 * the right model.
 */
export const toolMentionOptions = (tools: readonly AgentTool[], values: AgentValues) => {
  const needs: Record<string, unknown> = {
    email: values.emailAsSender,
    sms: values.phoneNumberAsSender,
    messaging: values.whatsappNumberAsSender,
    deep_thinking: thinkingModels.includes(values.llmBaseModel ?? ""),
  };
  return tools
    .filter(({ id, mode }) => (id in needs ? needs[id] : mode === "all" || mode === values.mode))
    .map((tool) => ({ ...tool, label: tool.id }))
    .sort((one, other) => one.label.localeCompare(other.label));
};
