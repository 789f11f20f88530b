/*
 * Describes the logs of training, batch jobs, imports and exports, and AI requests. Each interface
 * is inferred from the definition above it, so a change to a field's text changes the run-time
 * description and the compiled type together. Every log requires a status and a workspace, and
 * each type has a key by workspace. Time fields differ in form: some are ISO text and some are
 * numbers, in units that the field's comment gives.
 */
import { type ModelRecord, model } from "./notation";

/** A training job. */
export const TrainingLog = model({
  fields: {
    id: "ID!",
    owner: "String",
    name: "String",
    description: "String",
    status: "TrainingStatus!",
    trainingIterations: "Float",
    /** Milliseconds since the epoch. */
    lastActivation: "AWSTimestamp",
    duration: "Float",
    trainingMeta: "AWSJSON",
    trainingConfig: "AWSJSON",
    workspaceID: "ID!",
    type: "TrainingLogType",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    trainingLogsByStatus: ["status"],
    trainingLogsByWorkspace: ["workspaceID"],
  },
});
/**
 * `trainingLogsByStatus` has no workspace in its key, so its answer can mix workspaces.
 */
export interface TrainingLog extends ModelRecord<typeof TrainingLog> {}

/** A batch or benchmark run. */
export const BatchJobLog = model({
  fields: {
    id: "ID!",
    owner: "String",
    name: "String",
    description: "String",
    status: "BatchJobStatus!",
    duration: "Float",
    batchMeta: "AWSJSON",
    batchConfig: "AWSJSON",
    batchOutput: "AWSJSON",
    workspaceID: "ID!",
    type: "BatchLogType!",
    createdBy: "String",
    updatedBy: "String",
    benchmarkID: "ID",
    agentID: "ID",
    agentVersion: "Int",
    reviewerAgentID: "ID",
    reviewerAgentVersion: "Int",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    batchJobLogsByWorkspace: ["workspaceID"],
  },
});
/**
 * `benchmarkID` and `agentID` aren't keys: finding the runs of one benchmark or agent means
 * filtering a workspace's logs.
 */
export interface BatchJobLog extends ModelRecord<typeof BatchJobLog> {}

/** An import or export. */
export const AppLog = model({
  fields: {
    id: "ID!",
    owner: "String",
    type: "LogType!",
    filename: "String",
    event: "String!",
    status: "LogStatus!",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    appLogsByWorkspace: ["workspaceID"],
  },
});
export interface AppLog extends ModelRecord<typeof AppLog> {}

/** What one request to the AI endpoints used. */
export const RequestLog = model({
  fields: {
    id: "ID!",
    srtKey: "String!",
    type: "RequestType!",
    status: "RequestStatus!",
    words: "Int",
    tokens: "Int",
    sentences: "Int",
    artifactsNumber: "Int",
    modelType: "ModelType",
    outputType: "OutputType",
    agentID: "ID",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    /** Seconds since the epoch. */
    creationTime: "AWSTimestamp",
    isFromVelquora: "Boolean",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    requestsByMonthAndWorkspace: ["srtKey"],
    requestLogsByWorkspace: ["workspaceID"],
  },
});
/**
 * `creationTime` counts seconds, unlike `TrainingLog.lastActivation`: 1700000000 here equals
 * 1700000000000 there, so multiply by 1000 before passing it to `Date`.
 * `requestsByMonthAndWorkspace` has `srtKey` as its only field, so a query must give the whole
 * stored text.
 */
export interface RequestLog extends ModelRecord<typeof RequestLog> {}
