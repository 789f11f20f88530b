/*
 * Describes projects, their items, reminders, customers and activity logs, which refer to each
 * other by id. Those references are plain nullable strings, so the types don't prove that the
 * other record exists. `keys` lists the ways to query a type other than by its own id: the first
 * field is the partition and the second, where present, the sort field. `model` accepts only names
 * from the same definition there, so a misspelt key field doesn't compile.
 */
import { type ModelRecord, model } from "./notation";

/** Agents and the platform work with the records of this file; the page has no screen for them. */
export const Project = model({
  fields: {
    id: "ID!",
    name: "String",
    description: "String",
    startDate: "AWSDateTime",
    endDate: "AWSDateTime",
    status: "ProjectStatus",
    workspaceID: "ID!",
    agentID: "ID",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
});
/**
 * No keys are declared, so there is no query for the projects of one workspace or agent.
 */
export interface Project extends ModelRecord<typeof Project> {}

/**
 * The order within a key matters. `remindersByWorkspaceAndDueDate` starts from a workspace and
 * sorts by date, but `remindersByWorkspaceAndStatus` starts from a status and has the workspace
 * second, despite its name. Leaving the workspace out of the latter can return reminders of
 * several workspaces.
 */
export const Reminder = model({
  fields: {
    id: "ID!",
    title: "String",
    description: "String",
    workspaceID: "ID!",
    projectID: "ID",
    status: "ReminderStatus",
    priority: "ReminderPriority",
    dueDate: "AWSDateTime",
    completedDate: "AWSDateTime",
    recurringPattern: "RecurringPattern",
    assignedTo: "String",
    metadata: "AWSJSON",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    remindersByWorkspaceAndDueDate: ["workspaceID", "dueDate"],
    remindersByProjectID: ["projectID"],
    remindersByWorkspaceAndStatus: ["status", "workspaceID"],
    remindersByWorkspaceAndAssignees: ["assignedTo", "workspaceID"],
  },
});
export interface Reminder extends ModelRecord<typeof Reminder> {}

export const ProjectItem = model({
  fields: {
    id: "ID!",
    title: "String",
    description: "String",
    type: "ItemType",
    status: "ItemStatus",
    priority: "Priority",
    dueDate: "AWSDateTime",
    assignee: "String",
    metadata: "AWSJSON",
    projectID: "ID",
    workspaceID: "ID!",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    projectItemsByProjectID: ["projectID"],
    projectItemsByWorkspace: ["workspaceID"],
  },
});
/**
 * `projectID` may be null; an item without a project is still listed by its workspace.
 */
export interface ProjectItem extends ModelRecord<typeof ProjectItem> {}

export const Customer = model({
  fields: {
    id: "ID!",
    name: "String",
    companyName: "String",
    email: "String",
    phone: "String",
    type: "CustomerType",
    status: "CustomerStatus",
    lifecycle: "CustomerLifecycle",
    segment: "CustomerSegment",
    pipeline: "PipelineStage",
    lastContactDate: "AWSDateTime",
    nextFollowUpDate: "AWSDateTime",
    assignedTo: "String",
    totalRevenue: "Float",
    potentialValue: "Float",
    currency: "String",
    acquisitionSource: "AcquisitionSource",
    relationshipStrength: "RelationshipStrength",
    metadata: "AWSJSON",
    notes: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
    workspaceID: "ID!",
  },
  keys: {
    customersByWorkspace: ["workspaceID"],
  },
});
/**
 * The amounts are bare numbers that mean little without `currency`, which may be null.
 */
export interface Customer extends ModelRecord<typeof Customer> {}

/**
 * `projectItem` and `customerItem` hold ids, not records. Both may be null, and nothing requires
 * exactly one of them.
 */
export const Log = model({
  fields: {
    id: "ID!",
    type: "CustomerLogType",
    action: "CustomerLogAction",
    description: "String",
    metadata: "AWSJSON",
    performedBy: "String",
    performedAt: "AWSDateTime",
    workspaceID: "ID!",
    projectItem: "ID",
    customerItem: "ID",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    logsByWorkspace: ["workspaceID"],
    logsByProjectItemID: ["projectItem"],
    logsByCustomerID: ["customerItem"],
  },
});
export interface Log extends ModelRecord<typeof Log> {}
