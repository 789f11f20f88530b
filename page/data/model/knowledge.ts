/*
 * Describes the records behind the knowledge hub: sites, entities, folders and dictionary terms.
 * `model` returns each definition unchanged, so the same object serves as run-time data and as the
 * source of the interface below it. A field whose text ends in "!" becomes a required property;
 * the others may be null or absent. Each record type can be listed by workspace, and sites can
 * also be found by validation token.
 */
import { type ModelRecord, model } from "./notation";

/** A web site whose pages the platform reads into the knowledge hub. */
export const Site = model({
  fields: {
    id: "ID!",
    name: "String!",
    description: "String",
    url: "String!",
    customSitemap: "String",
    workspaceID: "ID!",
    topics: "AWSJSON",
    status: "SiteStatus",
    lastValidationDate: "AWSDateTime",
    lastValidationRequested: "AWSDateTime",
    /** Published in the domain's DNS to prove who owns it. */
    validationToken: "String",
    allowedPaths: "[String]",
    siteTree: "AWSJSON",
    lastScraped: "AWSDateTime",
    skipOwnerValidation: "Boolean",
    useProxy: "Boolean",
    completion_percentage: "Float",
    extractImages: "Boolean",
    freeRoaming: "Boolean",
    scrapingCycle: "Int",
    imgRetrievalPrompt: "String",
    metadata: "AWSJSON",
    createdBy: "String",
    updatedBy: "String",
    scapablePages: "Int",
    scrapedPagesCount: "Int",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    sitesByWorkspace: ["workspaceID"],
    siteByValidationToken: ["validationToken"],
  },
});
/**
 * `topics`, `siteTree` and `metadata` arrive as JSON text and must be parsed before use.
 * `siteByValidationToken` takes no workspace, so its caller has to check `workspaceID` on the
 * result where that matters.
 */
export interface Site extends ModelRecord<typeof Site> {}

/** A named entity, an intent or a topic. */
export const EntityAI = model({
  fields: {
    id: "ID!",
    owner: "String",
    label: "String!",
    type: "EntityAiType!",
    description: "String",
    emoji: "String",
    parentEntity: "String",
    backgroundColor: "String",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    entitiesByWorkspace: ["workspaceID"],
  },
});
/**
 * An `owner` field alone restricts nothing: the owner rule applies only where a definition sets
 * `access: "owner"`.
 */
export interface EntityAI extends ModelRecord<typeof EntityAI> {}

/** A folder of the knowledge hub. */
export const Folders = model({
  fields: {
    id: "ID!",
    owner: "String",
    name: "String",
    description: "String",
    emoji: "String",
    status: "FolderStatus",
    /** "root" at the top. */
    parent: "String",
    workspaceID: "ID!",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    foldersByWorkspaceID: ["workspaceID"],
  },
});
/**
 * `parent` is plain text, so the compiler doesn't check that it names an existing folder. The only
 * key is the workspace; a folder's children are found by comparing `parent`.
 */
export interface Folders extends ModelRecord<typeof Folders> {}

/** A term and its translation. */
export const DictionaryItem = model({
  fields: {
    id: "ID!",
    owner: "String",
    sourceLanguage: "String",
    targetLanguage: "String",
    sourceText: "String",
    targetText: "String",
    workspaceID: "ID!",
    pos: "String",
    description: "String",
    createdBy: "String",
    updatedBy: "String",
    createdAt: "AWSDateTime",
    updatedAt: "AWSDateTime",
  },
  keys: {
    dictionaryItemsByWorkspaceID: ["workspaceID"],
  },
});
export interface DictionaryItem extends ModelRecord<typeof DictionaryItem> {}
