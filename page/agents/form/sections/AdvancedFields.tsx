import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAgentForm, useAgentValues } from "../AgentFormContext";
import { memberEntry } from "../agentEntries";
import { isKnowledgeMode } from "../agentModes";
import { maxTokensBound } from "../agentRules";
import { Entries, NumberRow, SwitchRow } from "../fields/AgentFields";

export function AdvancedFields() {
  const values = useAgentValues("llmBaseModel", "restrictedAccess");
  return (
    <>
      <NumberRow name="temperature" from={0.01} to={1} step={0.01} />
      <NumberRow name="maxTokens" from={50} to={maxTokensBound(values)} />
      <NumberRow name="maxHistory" from={1} to={50} />
      <AnswerSwitches />
      <SwitchRow name="restrictedAccess" />
      {values.restrictedAccess && <AllowedUsers />}
    </>
  );
}

/** The switches for the content of an answer, and for what people see of it. */
function AnswerSwitches() {
  const { isChatBot, models } = useAgentForm();
  const { mode, hasCode } = useAgentValues("mode", "hasCode");
  if (!isChatBot) return null;
  const isPlanner = mode === "planner";
  const isOnPlatform = !models.isLocalModelAgent;
  const hasKnowledge = isKnowledgeMode(mode, isChatBot);
  return (
    <>
      {hasKnowledge && <SwitchRow name="plainTextOutput" />}
      {hasKnowledge && isOnPlatform && <SwitchRow name="showReferencesToInternalDocs" />}
      {!isPlanner && isOnPlatform && <SwitchRow name="promptBuffering" />}
      {mode === "chatter" && isOnPlatform && <SwitchRow name="hasEntityExtraction" />}
      {(hasCode || isPlanner) && <SwitchRow name="showCodeInExecution" />}
      <SwitchRow name="hideReasoning" />
      {!isPlanner && isOnPlatform && <SwitchRow name="dynamicPlaceholderMessageOnLoading" />}
      <SwitchRow name="showTimeForResponse" />
      {isOnPlatform && <SwitchRow name="showRoutedModel" />}
    </>
  );
}

function AllowedUsers() {
  const { getWorkspaceUsers } = useAppHelpers();
  return (
    <Entries name="restrictedAccessUsers" options={(getWorkspaceUsers() ?? []).map(memberEntry)} touchedByDefault />
  );
}
