import { compareLabels } from "@kit/foundation/compareNames";
import { holdsText } from "@page/controls/records/useSearch";
import type { Agent } from "@page/data/model/agents";
import type { ChatMode, Department } from "@page/data/model/enumerations";

export interface AgentFilter {
  labelText: string;
  valueText: string;
  agentType: ChatMode | null;
  agentDepartment: Department | null;
}

export const noFilter: AgentFilter = { labelText: "", valueText: "", agentType: null, agentDepartment: null };

/** The agents that fit the filter, sorted by label, with capital letters before small ones. */
export function filterHireableAgents(agents: readonly Agent[], filter: AgentFilter): Agent[] {
  const { labelText, valueText, agentType, agentDepartment } = filter;
  return agents
    .filter(
      ({ label, description, mode, department }) =>
        holdsText(label, labelText) &&
        holdsText(description, valueText) &&
        (!agentType || mode?.toLowerCase() === agentType) &&
        (!agentDepartment || department === agentDepartment),
    )
    .sort((a, b) => compareLabels(a.label ?? "", b.label ?? ""));
}
