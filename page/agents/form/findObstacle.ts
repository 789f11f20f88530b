import { AgentType, ChatMode } from "@page/data/model/enumerations";
import type { AgentValues } from "./AgentValues";

const operatorModes: unknown[] = [ChatMode.RETRIEVER, ChatMode.SPEED, ChatMode.ACCURACY];

/** Both lists, as ids or as the form's entries. Only their lengths matter here. */
type Chosen = { [Field in "agentFunctions" | "agentsPool"]?: readonly unknown[] | null };

/** Why an agent can't be saved although each single field is correct. */
export function findObstacle(values: AgentValues, fields: Chosen): string | undefined {
  const { agentType, mode } = values;
  if (!values.allowedTopics?.length) {
    if (agentType === AgentType.BUSINESS_ANALYST) return "Please select at least one topic for this agent";
    const isOperator = operatorModes.includes(mode) && (!agentType || agentType === AgentType.CHATBOT);
    if (isOperator && !fields.agentFunctions?.length && !values.allowInternetSearch) {
      return "Please select at least one topic, a function or enable internet search for this agent";
    }
  }
  if (mode === ChatMode.PLANNER && !fields.agentsPool?.length && values.plannerAutoAgentSpawn !== true) {
    return "Please select at least one agent to use for the execution of plans for this planner";
  }
  return undefined;
}
