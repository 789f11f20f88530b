import { type ModelRecord, model } from "./notation";

/** One person. */
export const User = model({
  fields: {
    id: "ID!",
    /** The subject of the user's tokens. */
    owner: "String",
    username: "String",
    user_email: "String!",
    user_email_verified: "Boolean",
    user_phone_number: "String",
    timezone: "String",
    language: "String",
    isSentenceSplitEnabled: "Boolean",
    isImplicitSelfEnabled: "Boolean",
    replyLanguage: "String",
    theme: "String",
    user_phone_number_verified: "Boolean",
    userInstructions: "String",
    userMemories: "AWSJSON",
    isOnboarded: "Boolean",
    /** Which tours and hints the user has seen. */
    userHelperPreferences: "AWSJSON",
    /** Free text; roles are in the memberships. */
    type: "String",
    /** Answers "How did you hear about us". */
    sourceCode: "String",
    referralCode: "String",
    referredBy: "String",
    image: "String",
    /** Only those that the user owns. */
    workspaces: "[Workspace] by userID",
    cognitoUsername: "String",
    subscribedToNewsletter: "Boolean",
    isLead: "Boolean",
    workspacesAccessLevel: "[UserWorkspaceType] by userID",
    lastViewedReleaseVersion: "String",
    isMFAEnabled: "Boolean",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    usersByOwner: ["owner"],
    usersByEmail: ["user_email"],
  },
  access: "owner",
});
export interface User extends ModelRecord<typeof User> {}

/** Narrows a role's rights in one workspace. */
export const UserPolicy = model({
  fields: {
    id: "ID!",
    workspaceID: "ID!",
    inheritFrom: "UserType",
    properties: "AWSJSON",
    allowedDocs: "[String]",
    allowedModels: "[String]",
    allowedAgents: "[String]",
    createdBy: "String",
    createdAt: "String",
    creationTime: "AWSTimestamp",
    updatedAt: "String",
    updatedBy: "String",
  },
  keys: {
    policiesToWorkspaceMapping: ["workspaceID"],
  },
  access: "functions",
});
export interface UserPolicy extends ModelRecord<typeof UserPolicy> {}

/** A user's membership of a workspace. */
export const UserWorkspaceType = model({
  fields: {
    id: "ID!",
    workspaceID: "ID!",
    userID: "ID!",
    userType: "UserType!",
    policyID: "ID",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    userToWorkspaceMapping: ["workspaceID", "userID"],
    workspacesByUser: ["userID"],
  },
});
export interface UserWorkspaceType extends ModelRecord<typeof UserWorkspaceType> {}

/** A notice for one user in one workspace. */
export const UserNotification = model({
  fields: {
    id: "ID!",
    type: "String",
    title: "String",
    description: "String",
    userID: "ID!",
    metadata: "AWSJSON",
    createdBy: "String",
    updatedBy: "String",
    workspaceID: "ID!",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    notificationsByUsers: ["userID"],
    notificationsByWorkspace: ["workspaceID"],
  },
});
export interface UserNotification extends ModelRecord<typeof UserNotification> {}
