import { AppFormFieldJSONV2 } from "@kit/forms/json/AppFormFieldJSONV2";
import { useTheme } from "@kit/foundation/theme/theme";
import { useAgentForm } from "../AgentFormContext";
import { contextEntries, functionEntry } from "../agentEntries";
import { labelOf } from "../agentLabels";
import { Entries } from "../fields/AgentFields";

export function FunctionsFields() {
  const { availableFunctions } = useAgentForm();
  const { currentTheme } = useTheme();
  return (
    <>
      <Entries
        name="agentFunctions"
        showTextInputLabel
        placeholder="Assign functions for this agent to use"
        options={availableFunctions.map((fn) => functionEntry(fn, currentTheme))}
      />
      <AppFormFieldJSONV2
        name="agentFnParams"
        label={labelOf.agentFnParams}
        showTextInputLabel
        mode="code"
        hasTools={false}
        wrapperContainer={{ height: 250 }}
      />
      <Entries
        name="functionContext"
        showTextInputLabel
        placeholder="Assign context to tools calling"
        options={contextEntries(currentTheme)}
        touchedByDefault
      />
    </>
  );
}
