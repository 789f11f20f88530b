import type { Agent } from "@page/data/model/agents";
import { AgentType } from "@page/data/model/enumerations";
import { modeNameOf } from "@page/state/agentKinds";

/** The kind of an agent as the list shows it. In a narrow window it has only two letters. */
export function agentTypeLabel({ agentType, mode }: Pick<Agent, "agentType" | "mode">, isNarrow: boolean): string {
  if (agentType === AgentType.CONTENT_CREATOR) return isNarrow ? "CC" : "Content Creator";
  if (agentType === AgentType.BUSINESS_ANALYST) return isNarrow ? "BA" : "Business Analyst";
  if (isNarrow) return "AG";
  return agentType === AgentType.CHATBOT ? (modeNameOf(mode) ?? "Operator") : "Helper";
}
