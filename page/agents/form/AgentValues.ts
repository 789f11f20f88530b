import type { Agent } from "@page/data/model/agents";

/** A record that was chosen in a field, with what its chip shows. */
export interface SelectionEntry {
  id: string;
  /** The record's id. */
  value: string;
  label: string;
  backgroundColor?: string;
  [field: string]: unknown;
}

/** The stored fields that hold ids of other records. */
export const referenceFields = [
  "agentsPool",
  "agentFunctions",
  "agentDesktopCredentials",
  "customCodeExecutionEnvironments",
  "communicationServices",
  "restrictedAccessUsers",
  "plannerApproverEmails",
] as const;
export type ReferenceField = (typeof referenceFields)[number];

/** The stored fields that hold lists of whole records as JSON text. */
export const entryListFields = ["allowedTopics", "staticDocs", "functionContext"] as const;
type EntryListField = (typeof entryListFields)[number];

export interface SearchModeEntry {
  value: string;
  label: string;
  backgroundColor?: string;
}

type ReshapedField = ReferenceField | EntryListField | "internetSearchModes" | "bannedDomains";

/** An agent as its form holds it: what refers to other records shows them, and JSON text is read. */
export interface AgentValues
  extends Omit<Partial<Agent>, ReshapedField | "agentFnParams" | "customModerations">,
    Partial<Record<ReferenceField | EntryListField, SelectionEntry[] | null>> {
  internetSearchModes?: SearchModeEntry[] | null;
  /** Separated by commas. */
  bannedDomains?: string;
  /** JSON text while it stands there as it was typed. */
  agentFnParams?: object | string | null;
  customModerations?: object | string | null;
}

export type AgentField = keyof AgentValues;
