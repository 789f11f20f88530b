/*
 * Renders the part of the function form that settles who carries on the chat. It reads the current
 * values from the form state by field name and uses them to decide which fields appear and what
 * they offer, while the fields write back under the same names. An agent chosen for execution
 * opens the settings for completion, and the switch for a human opens the list of users to notify.
 */
import { AppFormMultiSelect } from "@kit/forms/fields/AppFormMultiSelect";
import { AppFormSwitch } from "@kit/forms/fields/AppFormSwitch";
import { useFormField } from "@kit/forms/formState";
import { Assets } from "@kit/foundation/Assets";
import { AppText } from "@kit/text/AppText";
import type { Agent } from "@page/data/model/agents";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import css from "./AgentFunctionFormFields.module.css";
import { FunctionDropDown } from "./FunctionDropDown";
import { memberOption } from "./FunctionValues";
import { scopes } from "./functionOptions";

/** Chooses who continues the chat after the function was called. */
export function HandOffFields({ hasCallback }: { hasCallback: boolean }) {
  const { agents } = useAppStateManager().state;
  const { getWorkspaceUsers } = useAppHelpers();
  const agentOnCall = useFormField("handOffAgent").value;
  const agentOnCompletion = useFormField("handOffAgentOnCompletion").value;
  const returnsToFirstAgent = useFormField("handOffToOriginalAgentOnCompletion").value;
  const isHandedToHuman = useFormField("handedOffToHumanOnCall").value;
  const scope = useFormField("scope").value;

  // Agents of these modes work on their own and don't chat.
  const talking = agents.filter(({ mode }) => mode !== "planner" && mode !== "computer");
  // The second menu is narrower than the first. With a planner, a talking "Chatbot" and a talking
  // agent of another type, the first menu offers the last two and the second just the "Chatbot".
  const chatbots = talking.filter(({ agentType }) => agentType === "Chatbot");

  // Each agent menu leaves out the agent picked in the other one, so one agent can't be chosen for
  // both moments. The completion menu also needs the switch back to the initial agent to be off.
  // The callback switch is locked by a scope such as "case", but stays free for "none", null or a
  // value that is not in scopes.
  return (
    <>
      <FunctionDropDown
        name="handOffAgent"
        label="Hand-off to agent on execution"
        items={agentOptions(talking, agentOnCompletion)}
      />
      {agentOnCall && (
        <AppFormSwitch
          name="handOffToOriginalAgentOnCompletion"
          label="Hand-off to initial agent on completion"
          isCompact
        />
      )}
      {agentOnCall && !returnsToFirstAgent && (
        <FunctionDropDown
          name="handOffAgentOnCompletion"
          label="Hand-off to agent on completion"
          items={agentOptions(chatbots, agentOnCall)}
        />
      )}
      {hasCallback && (
        <AppFormSwitch
          name="isCallbackFn"
          label="Callback function"
          isCompact
          disabled={scopes.some(({ value }) => value !== "none" && value === scope)}
        />
      )}
      <AppFormSwitch name="handedOffToHumanOnCall" label="Hand-off to human on execution" isCompact />
      {isHandedToHuman && (
        <>
          <AppFormMultiSelect
            name="usersToHandOffTo"
            placeholder="Select users to notify"
            options={(getWorkspaceUsers() ?? []).map(memberOption)}
          />
          <AppText
            className={css.note}
            leftIcon={Assets.icons.question_icon}
            iconSize={12}
            wrapperStyle={{ marginLeft: 10 }}
          >
            Human hand-off when triggered overrides any agent hand-off configuration
          </AppText>
        </>
      )}
    </>
  );
}

/**
 * The null entry lets the user take a choice back. With agents a and b and takenID a, the result
 * is "none" and b; without a takenID nobody is left out.
 */
const agentOptions = (agents: readonly Agent[], takenID?: string | null) => [
  { value: null, label: "none" },
  ...agents.filter(({ id }) => id !== takenID).map(({ id, label }) => ({ value: id, label })),
];
