import type { Agent } from "@page/data/model/agents";

/** A credential of their own that those who hire an agent choose for it. */
export interface HiringTemplateField {
  /** By which the resources name it. */
  name: string;
  label: string;
  type: "authorisation" | "connection" | (string & {});
  /** Only records of this type are offered. */
  subType: string;
  mandatory?: boolean;
  description?: string;
}

/** A record that is copied together with the agent. */
export interface HiringTemplateResource {
  id: string;
  name: string;
  description?: string;
  /** The fields whose credentials the copy uses. */
  requiredSecrets?: string[];
}

export const resourceKinds = ["dataSources", "executionEnvironments", "functions"] as const;
export type ResourceKind = (typeof resourceKinds)[number];

/** What an agent needs beside itself. */
export interface AgentHiringTemplate {
  fields?: HiringTemplateField[];
  resources?: { [Kind in ResourceKind]?: HiringTemplateResource[] };
}

export interface AgentWithTemplate extends Omit<Agent, "agentHiringTemplate"> {
  agentHiringTemplate: AgentHiringTemplate;
}

/** The chosen record's id by the name of the field. */
export type ChosenCredentials = Record<string, string | null>;
