import { stringToHslColor } from "@kit/foundation/labelColour";
import type { AppTheme } from "@kit/foundation/theme/theme";
import type { Agent, AgentFunction } from "@page/data/model/agents";
import type {
  Authorisation,
  CommunicationService,
  CustomCodeExecutionEnvironment,
} from "@page/data/model/integrations";
import type { EntityAI } from "@page/data/model/knowledge";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import type { KnowledgeDocument } from "@page/state/AppState";
import { mapFunctionTypeToColour, mapFunctionTypeToLabel } from "@page/state/functionTypes";
import { StatusColourMaps } from "@page/state/StatusColourMaps";

/** A record that was chosen in a field, with the text and icon of its chip. */
export interface SelectionEntry {
  id: string;
  /** The record's id. */
  value: string;
  label: string;
  backgroundColor?: string;
  [field: string]: unknown;
}

export interface SearchModeEntry {
  value: string;
  label: string;
  backgroundColor?: string;
}

/*
 * The form's lists and its fields use the same entries, which are made here. For most fields only the ids are stored.
 * Topics, documents and contexts are stored as whole entries.
 */

export const functionEntry = (fn: AgentFunction, theme: AppTheme): SelectionEntry => ({
  ...fn,
  value: fn.id,
  label: `${fn.name} - ${mapFunctionTypeToLabel(fn)}`,
  backgroundColor: mapFunctionTypeToColour(fn, theme),
});

export const hookEntry = (hook: CustomCodeExecutionEnvironment, { theme }: AppTheme): SelectionEntry => ({
  ...hook,
  value: hook.id,
  label: `${hook.name ?? ""} - code_exec`,
  backgroundColor: theme.primary,
});

export const channelEntry = (channel: CommunicationService, { theme }: AppTheme): SelectionEntry => ({
  ...channel,
  value: channel.id,
  label: `${channel.name ?? ""} - ${channel.provider ?? ""}`,
  description: channel.channel,
  backgroundColor: theme.primary,
});

export const credentialEntry = ({ id, name, type }: Authorisation, { theme }: AppTheme): SelectionEntry => ({
  id,
  value: id,
  label: name,
  name,
  category: type,
  backgroundColor: theme.primary,
});

export const agentEntry = ({ id, label, agentType, mode }: Agent, theme: AppTheme): SelectionEntry => ({
  id,
  value: id,
  label,
  name: label,
  category: agentType,
  backgroundColor: StatusColourMaps.mapBackgroundColorWithAgentTypeAndMode({ mode }, theme),
});

export function memberEntry(member: UserWorkspace): SelectionEntry {
  const label = member.username || member.user_email || "";
  return {
    ...member,
    value: member.id,
    label,
    category: "user",
    backgroundColor: stringToHslColor(label, 71),
  };
}

export const topicEntry = (topic: EntityAI): SelectionEntry => ({
  ...topic,
  value: topic.id,
  name: topic.label,
  category: topic.type,
  backgroundColor: topic.backgroundColor ?? undefined,
});

export const documentEntry = (document: KnowledgeDocument, { theme }: AppTheme): SelectionEntry => ({
  ...document,
  id: String(document.id),
  value: String(document.id),
  label: document.title ?? "",
  name: document.title,
  category: "docs",
  backgroundColor: theme.primary,
});

const searchModeColours = {
  search: "primary",
  news: "green",
  images: "orange",
  videos: "red",
  shopping: "purple",
} as const;

/** Also works for modes that the form doesn't offer any more, because older agents have them. */
export const searchModeEntry = (mode: string, { theme }: AppTheme): SearchModeEntry => ({
  value: mode,
  label: mode,
  backgroundColor: theme[searchModeColours[mode as keyof typeof searchModeColours] ?? "primary"],
});

export const searchModeEntries = (theme: AppTheme) =>
  ["search", "news", "images", "shopping", "videos"].map((mode) => searchModeEntry(mode, theme));

/** The facts that an agent may be told when it calls a tool. */
export const contextEntries = ({ theme }: AppTheme): SelectionEntry[] =>
  [
    { value: "customer", label: "Customer", backgroundColor: theme.primary },
    { value: "case", label: "Case", backgroundColor: theme.green },
    { value: "chat", label: "Chat", backgroundColor: theme.orange },
  ].map((context) => ({ ...context, id: context.value, type: "ner", name: context.label, category: "ner" }));
