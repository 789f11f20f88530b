import { useTheme } from "@kit/foundation/theme/theme";
import { useAgentForm } from "../AgentFormContext";
import { hookEntry } from "../agentEntries";
import { Entries, Hint } from "../fields/AgentFields";

export function HooksFields() {
  const { customCodeExecutionEnvironments } = useAgentForm();
  const { currentTheme } = useTheme();
  return (
    <>
      <Entries
        name="customCodeExecutionEnvironments"
        options={customCodeExecutionEnvironments.map((hook) => hookEntry(hook, currentTheme))}
      />
      <Hint>Only one hook can be used at any given turn.</Hint>
    </>
  );
}
