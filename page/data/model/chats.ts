import { type ModelRecord, model } from "./notation";

/** A conversation of a workspace with its agents. */
export const Chat = model({
  fields: {
    id: "ID!",
    owner: "String",
    name: "String",
    description: "String",
    status: "ChatStatus",
    workspaceID: "ID!",
    /** Seconds since the epoch. */
    creationTime: "Int",
    createdBy: "String",
    updatedBy: "String",
    visibility: "ChatVisibility",
    isAIReplying: "Boolean",
    /** The message that the agent is writing. */
    activeMessageForAI: "ID",
    messages: "[ChatMessage] by chatID",
    chatHistory: "String",
    topics: "AWSJSON",
    documentId: "ID",
    /** The agent that answers. */
    primaryRole: "ID",
    primaryAgent: "ID",
    plannerAgent: "ID",
    forcePlannerStop: "Boolean",
    allowMultipleRoles: "Boolean",
    handedOffToHuman: "Boolean",
    roles: "[ID]",
    language: "String",
    summary: "String",
    caseId: "String",
    customerId: "String",
    caseInfo: "String",
    customerInfo: "String",
    projectId: "ID",
    projectInfo: "String",
    genericEntityId: "ID",
    genericEntityInfo: "String",
    /** The planner's state. */
    metadata: "AWSJSON",
    userFeedbackOnSteps: "String",
    channelSettings: "AWSJSON",
    sourceJobID: "ID",
    /** The document that the agent and the user write together. */
    canvasID: "ID",
    canvasOperations: "AWSJSON",
    canvasLastChangesetID: "String",
    canvasLastChangesetTimestamp: "String",
    /** The phone number or mail address of somebody outside. */
    externalParticipantId: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    chatsByWorkspace: ["workspaceID", "creationTime"],
    chatByExternalParticipantId: ["externalParticipantId"],
  },
});
export interface Chat extends ModelRecord<typeof Chat> {}

/** A message of a chat. The platform writes an agent's answer into it piece by piece. */
export const ChatMessage = model({
  fields: {
    id: "ID!",
    /** "assistant" or the name of the user. */
    role: "String",
    chatID: "ID!",
    text: "String",
    t_text: "String",
    t_text_summary: "String",
    createdAt: "AWSDateTime",
    /** Seconds since the epoch. */
    creationTime: "Int",
    updatedAt: "AWSDateTime",
    scoring: "Int",
    embeddingId: "String",
    humanFeedback: "HumanFeedback",
    humanFeedbackComment: "String",
    /** Any text, because `HumanFeedbackType` lacks some areas that people can choose. */
    humanFeedbackType: "String",
    humanFeedbackSubType: "String",
    humanFeedbackProvidedBy: "ID",
    adminResolution: "String",
    prevMessage: "String",
    prevMessagePosEq: "String",
    prevMessageNegEq: "String",
    correctContext: "String",
    correctAnswer: "String",
    adminChecked: "Boolean",
    autoTune: "Boolean",
    userID: "ID",
    agentID: "ID",
    humanFeedbackForInstruction: "Boolean",
    /** The keys under which the files are stored, as in the next three lists. */
    images: "[String]",
    audios: "[String]",
    videos: "[String]",
    files: "[String]",
    imagesText: "String",
    audiosText: "String",
    videosText: "String",
    filesText: "String",
    isAI: "Boolean",
    messageType: "MessageType",
    /** "fulfilled" ends an answer. */
    status: "RequestStatus",
    metadata: "AWSJSON",
    callbackMetadata: "AWSJSON",
    workspaceID: "ID!",
  },
  keys: {
    messagesByChat: ["chatID", "creationTime"],
    messagesByAgent: ["agentID", "updatedAt"],
    messagesByWorkspace: ["workspaceID", "humanFeedback"],
  },
});
export interface ChatMessage extends ModelRecord<typeof ChatMessage> {}

/** A text that the platform writes outside of chats. */
export const OutputStream = model({
  fields: {
    id: "ID!",
    content: "String",
    t_content: "String",
    prompt: "String",
    t_prompt: "String",
    workspaceID: "ID!",
    type: "RequestType",
    /** "fulfilled" ends the text. */
    status: "RequestStatus",
    humanFeedback: "HumanFeedback",
    humanFeedbackComment: "String",
    /** Any text, because `HumanFeedbackType` lacks some areas that people can choose. */
    humanFeedbackType: "String",
    humanFeedbackSubType: "String",
    humanFeedbackProvidedBy: "ID",
    adminResolution: "String",
    adminChecked: "Boolean",
    autoTune: "Boolean",
    scoring: "Int",
    metadata: "AWSJSON",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    streamsByWorkspace: ["workspaceID", "humanFeedback"],
  },
});
export interface OutputStream extends ModelRecord<typeof OutputStream> {}
