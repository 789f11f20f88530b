import type { QuantumDocument, QuantumNode } from "@kit/editor/documentValues";
import type { Assets } from "@kit/foundation/Assets";
import type { AppTheme } from "@kit/foundation/theme/theme";
import { generateRowId } from "@page/data/generateRowId";
import type { Agent, AgentFunction } from "@page/data/model/agents";
import { AgentType, ChatMode, Department } from "@page/data/model/enumerations";

export { generateRowId };

type ColourSet = AppTheme["theme"];
type AgentKind = Pick<Partial<Agent>, "agentType" | "mode">;

/** Up to 8 digits and small letters that stand for a number. Row ids are too large for a number's own `toString`. */
export const createUniqueCode = (number: number) =>
  number >= 1 ? BigInt(Math.floor(number)).toString(36).slice(-8) : "";

export const upperCaseFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

const camelCaseToSpaced = (text: string) =>
  upperCaseFirstLetter(text.replace(/([a-z0-9])([A-Z0-9])/g, (_, end, start) => `${end} ${start.toLowerCase()}`));

/** Gives bulleted items the plain form in which documents are sent: one paragraph each, with simple links. */
export const purifySlateObject = (blocks: QuantumDocument): QuantumDocument =>
  blocks.map((block) => (block.type === "ul_list" ? { ...block, children: block.children.map(purifyItem) } : block));

function purifyItem(item: QuantumNode): QuantumNode {
  const paragraph = item.children?.[0];
  if (item.type !== "list_item" || !item.children || paragraph?.type !== "paragraph") return item;
  const runs = (paragraph.children ?? []).map((run) =>
    run.type === "link" ? { type: "link", url: run.link, text: run.children?.[0]?.text ?? "" } : run,
  );
  return { ...item, children: [{ type: "paragraph", children: runs }] };
}

function mapFunctionTypeToLabel(fn: Partial<AgentFunction>) {
  if (fn.isChatFn) return "chat";
  if (fn.isHtmlFn) return "html";
  if (fn.isDatabaseScript) return "db";
  return fn.isCodeTemplate ? "code" : "api";
}

const functionColours = { chat: "green", html: "purple", db: "orange", code: "primary", api: "primary" } as const;

const mapFunctionTypeToColour = (fn: Partial<AgentFunction>, { theme }: AppTheme) =>
  theme[functionColours[mapFunctionTypeToLabel(fn)]];

function mapAgentTypeToColour({ agentType }: AgentKind, colours: ColourSet) {
  if (agentType === AgentType.BUSINESS_ANALYST) return colours.orange;
  return agentType === AgentType.CONTENT_CREATOR ? colours.green : colours.primary;
}

const modes: { [Mode in ChatMode]?: { icon: keyof typeof Assets.icons; label: string } } = {
  [ChatMode.PLANNER]: { icon: "planner", label: "Orchestrator" },
  [ChatMode.CHATTER]: { icon: "casual", label: "Assistant" },
  [ChatMode.CODER]: { icon: "coder", label: "Programmer" },
  [ChatMode.COMPUTER]: { icon: "computerUser", label: "Desktop" },
};

function mapAgentTypeWithIcon({ agentType, mode }: AgentKind, { icons }: typeof Assets) {
  if (agentType === AgentType.BUSINESS_ANALYST) return icons.businessAnalyst;
  if (agentType === AgentType.CONTENT_CREATOR) return icons.contentCreator;
  return icons[(mode && modes[mode]?.icon) || "agent"];
}

function mapAgentTypeWithLabel({ agentType, mode }: AgentKind) {
  const hasFixedLabel = agentType === AgentType.BUSINESS_ANALYST || agentType === AgentType.CONTENT_CREATOR;
  return (!hasFixedLabel && mode && modes[mode]?.label) || "Operator";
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

const mapDepartmentWithIcon = (department: Department | null | undefined, { icons }: typeof Assets) =>
  icons[(department && departmentIcons[department]) || "genericDepartment"];

export const CommonHelpers = {
  generateRowId,
  createUniqueCode,
  upperCaseFirstLetter,
  camelCaseToSpaced,
  purifySlateObject,
  mapFunctionTypeToLabel,
  mapFunctionTypeToColour,
  mapAgentTypeToColour,
  mapAgentTypeWithIcon,
  mapAgentTypeWithLabel,
  mapDepartmentWithIcon,
};
