/*
 * Declares, as plain tables, the queries, mutations and subscriptions that the platform offers on
 * top of the standard ones. On import, `dataModel.ts` passes each table to `readOperations`, which
 * parses every argument and result text with `readField`, so a text outside that notation throws
 * before any program can use the model. The key is the operation's name and also becomes the name
 * of its result field. `satisfies` checks each entry's shape but keeps the literal keys and texts
 * in the table's type.
 */
import type { FieldText } from "./notation";

/** Operations of the platform beyond those that every record type has. */
export interface CustomOperation {
  /**
   * Argument name to type text: "String!" is read as a required String, "Int" as an optional one.
   * An operation's arguments keep the order written here.
   */
  arguments: Record<string, FieldText>;
  /** A scalar, a non-model type or a record type, written like a field's type. */
  result: string;
}

/**
 * Brackets make the result a list: "[Document]" is read as type Document with `isList` true. Go by
 * the result text, not the name: `getUserIDByEmail` gives UserWorkspace entries.
 */
export const customQueries = {
  getUsersWorkspace: { arguments: { id: "ID" }, result: "[UserWorkspace]" },
  getUserIDByEmail: { arguments: { email: "String!" }, result: "[UserWorkspace]" },
  getDocumentsWorkspace: { arguments: { id: "ID!", limit: "Int", nextToken: "String" }, result: "[Document]" },
  getTokenByAgent: { arguments: { id: "ID!" }, result: "String" },
  getSSOproviderByDomain: { arguments: { domain: "String!" }, result: "String" },
} satisfies Record<string, CustomOperation>;

/**
 * The id is a "String!" in one mutation and an "ID!" in the other. GraphQL doesn't let a variable
 * of one type fill an argument of the other, so keep each as it is.
 */
export const customMutations = {
  updateDocumentEmbeddingStatus: {
    arguments: { id: "String!", embedding_status: "String!", completion_percentage: "Float" },
    result: "Document",
  },
  updatePlannerStatus: {
    arguments: { id: "ID!", isAIReplying: "Boolean", activeMessageForAI: "ID" },
    result: "MinimalChatUpdate",
  },
} satisfies Record<string, CustomOperation>;

/** Each event is the changed record; an argument restricts the events to records with that value. */
export const customSubscriptions = {
  onUpdatePlannerStatus: { arguments: { id: "ID" }, result: "MinimalChatUpdate" },
  onUpdateDocumentEmbeddingStatus: { arguments: { id: "String" }, result: "Document" },
  onUpdateChatMessageByChatIDEvent: { arguments: { chatID: "ID" }, result: "ChatMessage" },
  onCreateChatMessageByChatIDEvent: { arguments: { chatID: "ID" }, result: "ChatMessage" },
  onDeleteChatMessageByChatIDEvent: { arguments: { chatID: "ID" }, result: "ChatMessage" },
  onUpdateChatMessageEvent: { arguments: { id: "ID" }, result: "ChatMessage" },
  onUpdateOutputStreamByIDEvent: { arguments: { id: "ID" }, result: "OutputStream" },
  onCreateUserEvent: { arguments: { owner: "String" }, result: "User" },
  onUpdateUserEvent: { arguments: { owner: "String" }, result: "User" },
  onDeleteUserEvent: { arguments: { owner: "String" }, result: "User" },
  onCreateWorkspaceEvent: { arguments: { owner: "String" }, result: "Workspace" },
  onUpdateWorkspaceEvent: { arguments: { owner: "String", id: "ID" }, result: "Workspace" },
  onDeleteWorkspaceEvent: { arguments: { owner: "String", id: "ID" }, result: "Workspace" },
  onCreateEntityAIEvent: { arguments: { owner: "String", workspaceID: "ID" }, result: "EntityAI" },
  onUpdateEntityAIEvent: { arguments: { owner: "String", workspaceID: "ID", id: "ID" }, result: "EntityAI" },
  onDeleteEntityAIEvent: { arguments: { owner: "String", workspaceID: "ID", id: "ID" }, result: "EntityAI" },
  onCreateTrainingLogEvent: { arguments: { owner: "String", workspaceID: "ID" }, result: "TrainingLog" },
  onUpdateTrainingLogEvent: { arguments: { owner: "String", workspaceID: "ID", id: "ID" }, result: "TrainingLog" },
  onDeleteTrainingLogEvent: { arguments: { owner: "String", workspaceID: "ID", id: "ID" }, result: "TrainingLog" },
} satisfies Record<string, CustomOperation>;
