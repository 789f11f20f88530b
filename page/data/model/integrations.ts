import { type ModelRecord, model } from "./notation";

/** A credential that functions present. The secrets service keeps it under the name in `tokenSecret`. */
export const Authorisation = model({
  fields: {
    id: "ID!",
    name: "String!",
    tokenSecret: "String",
    description: "String",
    scope: "String",
    grantType: "String",
    clientId: "String",
    clientSecret: "String",
    authorizationBaseUrl: "String",
    staticArgs: "AWSJSON",
    tokenBaseUrl: "String",
    type: "AuthorisationType!",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    authorisationsByWorkspace: ["workspaceID"],
  },
});
export interface Authorisation extends ModelRecord<typeof Authorisation> {}

/** A database that functions ask. */
export const DatabaseConnection = model({
  fields: {
    id: "ID!",
    name: "String!",
    description: "String",
    type: "String!",
    host: "String!",
    port: "String!",
    username: "String!",
    /** The name under which the secrets service keeps the password. Missing until the new record has an id. */
    passwordSecret: "String",
    database: "String!",
    schema: "String",
    ssl: "Boolean",
    ssh: "Boolean",
    sshHost: "String",
    sshPort: "String",
    sshUsername: "String",
    sshPasswordSecret: "String",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    connectionsByWorkspace: ["workspaceID"],
  },
});
export interface DatabaseConnection extends ModelRecord<typeof DatabaseConnection> {}

/** A machine on which agents use a desktop. */
export const VirtualMachine = model({
  fields: {
    id: "ID!",
    name: "String!",
    description: "String",
    ip: "String",
    workspaceID: "ID!",
    port: "String",
    metadata: "AWSJSON",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    virtualMachinesByWorkspace: ["workspaceID"],
  },
});
export interface VirtualMachine extends ModelRecord<typeof VirtualMachine> {}

/** An execution hook: a function on a machine of the workspace. */
export const CustomExecutionEnvironment = model({
  fields: {
    id: "ID!",
    name: "String!",
    description: "String",
    functionName: "String!",
    availableLibraries: "String",
    ip: "String",
    workspaceID: "ID!",
    port: "String",
    metadata: "AWSJSON",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    customExecutionEnvironmentByWorkspace: ["workspaceID"],
  },
});
export interface CustomExecutionEnvironment extends ModelRecord<typeof CustomExecutionEnvironment> {}

/** An entry of the prompt library. */
export const CustomPrompt = model({
  fields: {
    id: "ID!",
    /** The entry's key, unique in the workspace. */
    type: "String",
    scope: "String",
    style: "String",
    domain: "String",
    label: "String",
    promptLength: "Int",
    promptPlaceholder: "String",
    interpolationString: "String",
    /** Empty when every agent may use it. */
    availableToAgents: "[ID]",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    customPromptsByWorkspace: ["workspaceID"],
  },
});
export interface CustomPrompt extends ModelRecord<typeof CustomPrompt> {}

/** A scheduled run of an agent. */
export const CronJob = model({
  fields: {
    id: "ID!",
    name: "String",
    description: "String",
    forcedPrompt: "String",
    agentID: "ID",
    customPromptID: "ID",
    workspaceID: "ID!",
    schedule: "CronSchedule",
    timezone: "String",
    isActive: "Boolean",
    lastRunAt: "AWSDateTime",
    nextRunAt: "AWSDateTime",
    status: "CronJobStatus",
    executionConfig: "CronExecutionConfig",
    notificationConfig: "CronNotificationConfig",
    retryConfig: "CronRetryConfig",
    metadata: "AWSJSON",
    startDate: "AWSDateTime",
    endDate: "AWSDateTime",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    cronJobsByAgent: ["agentID"],
    cronJobsByPrompt: ["customPromptID"],
    cronJobsByWorkspace: ["workspaceID"],
    cronJobsByNextRun: ["nextRunAt", "workspaceID"],
  },
});
export interface CronJob extends ModelRecord<typeof CronJob> {}

/** Where agents run code. */
export const CustomCodeExecutionEnvironment = model({
  fields: {
    id: "ID!",
    name: "String",
    description: "String",
    functionName: "String",
    availableLibraries: "String",
    customExecutionInstructions: "String",
    customExecutionCode: "String",
    /** The ids of the authorisations that the code may read. */
    customExecutionSecrets: "AWSJSON",
    staticDocs: "AWSJSON",
    allowExternalAPI: "Boolean",
    hardcodedScript: "Boolean",
    isTemplate: "Boolean",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    customCodeExecutionEnvironmentsByWorkspace: ["workspaceID"],
  },
});
export interface CustomCodeExecutionEnvironment extends ModelRecord<typeof CustomCodeExecutionEnvironment> {}

/** A messaging channel of the workspace. */
export const CommunicationService = model({
  fields: {
    id: "ID!",
    workspaceID: "ID!",
    name: "String",
    description: "String",
    channel: "CommunicationChannel",
    provider: "CommunicationProvider",
    senderid: "String",
    fromNumber: "String",
    /** The name under which the secrets service keeps the credential. */
    tokenSecret: "String",
    isActive: "Boolean",
    config: "AWSJSON",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    CommunicationServicesByWorkspace: ["workspaceID"],
  },
});
export interface CommunicationService extends ModelRecord<typeof CommunicationService> {}
