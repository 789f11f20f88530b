import type { Agent } from "@page/data/model/agents";

/** A credential that the person who hires the agent has to choose. */
export interface HiringTemplateField {
  /** The name by which the resources refer to the credential. */
  name: string;
  label: string;
  type: "authorisation" | "connection" | (string & {});
  /** Only records of this type can be chosen. */
  subType: string;
  mandatory?: boolean;
  description?: string;
}

/** A record that is copied together with the agent. */
export interface HiringTemplateResource {
  id: string;
  name: string;
  description?: string;
  /** The names of the fields whose credentials the copy uses. */
  requiredSecrets?: string[];
}

export const resourceKinds = ["dataSources", "executionEnvironments", "functions"] as const;
export type ResourceKind = (typeof resourceKinds)[number];

/** The credentials and records that an agent needs. */
export interface AgentHiringTemplate {
  fields?: HiringTemplateField[];
  resources?: { [Kind in ResourceKind]?: HiringTemplateResource[] };
}

export interface AgentWithTemplate extends Omit<Agent, "agentHiringTemplate"> {
  agentHiringTemplate: AgentHiringTemplate;
}

/** The id of the chosen record for each field, by the field's name. */
export type ChosenCredentials = Record<string, string | null>;
