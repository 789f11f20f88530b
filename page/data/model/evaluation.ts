/*
 * Describes arena battles and benchmarks as data, from which `ModelRecord` derives the interface
 * of the same name. Both are listed by workspace, and only `id` and `workspaceID` are required.
 */
import { type ModelRecord, model } from "./notation";

/** Two agents that answer the same questions. */
export const ArenaBattle = model({
  fields: {
    id: "ID!",
    firstAgent: "ID",
    secondAgent: "ID",
    firstAgentChatID: "ID",
    secondAgentChatID: "ID",
    winnerID: "ID",
    createdAt: "AWSDateTime",
    creationTime: "Int",
    updatedAt: "AWSDateTime",
    workspaceID: "ID!",
  },
  keys: {
    ArenaBattlesByWorkspace: ["workspaceID"],
  },
});
export interface ArenaBattle extends ModelRecord<typeof ArenaBattle> {}

/** Questions with the answers that are expected of an agent. */
export const Benchmark = model({
  fields: {
    id: "ID!",
    name: "String",
    description: "String",
    questions: "[BenchmarkItem]",
    workspaceID: "ID!",
    createdAt: "AWSDateTime",
    creationTime: "Int",
    updatedAt: "AWSDateTime",
    metadata: "AWSJSON",
    files: "[String]",
  },
  keys: {
    BenchmarksByWorkspace: ["workspaceID"],
  },
});
/**
 * `questions` holds its items inside the record, so they have no ids or versions of their own. The
 * list itself may be null or absent.
 */
export interface Benchmark extends ModelRecord<typeof Benchmark> {}
