import type { Assets } from "@kit/foundation/Assets";
import type { AppTheme } from "@kit/foundation/theme/theme";
import type { Agent } from "@page/data/model/agents";
import { AgentType, ChatMode, Department } from "@page/data/model/enumerations";

type AgentKind = Pick<Partial<Agent>, "agentType" | "mode">;

export function mapAgentTypeToColour({ agentType }: AgentKind, colours: AppTheme["theme"]) {
  if (agentType === AgentType.BUSINESS_ANALYST) return colours.orange;
  return agentType === AgentType.CONTENT_CREATOR ? colours.green : colours.primary;
}

/** The names of the modes that people can choose. Older agents have modes that are not in this list. */
export const modeNames = {
  [ChatMode.RETRIEVER]: "Operator",
  [ChatMode.PLANNER]: "Orchestrator",
  [ChatMode.CHATTER]: "Assistant",
  [ChatMode.CODER]: "Programmer",
  [ChatMode.COMPUTER]: "Desktop",
} as const;

export const modeNameOf = (mode?: string | null): string | undefined => modeNames[mode as keyof typeof modeNames];

const modeIcons: { [Mode in ChatMode]?: keyof typeof Assets.icons } = {
  [ChatMode.PLANNER]: "planner",
  [ChatMode.CHATTER]: "casual",
  [ChatMode.CODER]: "coder",
  [ChatMode.COMPUTER]: "computerUser",
};

export function mapAgentTypeWithIcon({ agentType, mode }: AgentKind, { icons }: typeof Assets) {
  if (agentType === AgentType.BUSINESS_ANALYST) return icons.businessAnalyst;
  if (agentType === AgentType.CONTENT_CREATOR) return icons.contentCreator;
  return icons[(mode && modeIcons[mode]) || "agent"];
}

export function mapAgentTypeWithLabel({ agentType, mode }: AgentKind) {
  const hasFixedLabel = agentType === AgentType.BUSINESS_ANALYST || agentType === AgentType.CONTENT_CREATOR;
  return (!hasFixedLabel && modeNameOf(mode)) || "Operator";
}

const departmentIcons: { [Name in Department]?: keyof typeof Assets.icons } = {
  [Department.HUMAN_RESOURCES]: "users",
  [Department.FINANCE_AND_ACCOUNTING]: "invoice",
  [Department.SALES]: "sales",
  [Department.MARKETING]: "marketing",
  [Department.OPERATIONS]: "operations",
  [Department.INFORMATION_TECHNOLOGY]: "parser",
  [Department.CUSTOMER_SERVICE]: "customerService",
  [Department.RESEARCH_AND_DEVELOPMENT]: "research",
  [Department.LEGAL_AND_COMPLIANCE]: "legal",
  [Department.SUPPLY_CHAIN_MANAGEMENT]: "supplyChain",
  [Department.PROJECT_MANAGEMENT]: "project",
};

export const mapDepartmentWithIcon = (department: Department | null | undefined, { icons }: typeof Assets) =>
  icons[(department && departmentIcons[department]) || "genericDepartment"];
