import { type CustomOperation, customMutations, customQueries, customSubscriptions } from "./customOperations";
import * as enumerationTables from "./enumerations";
import { models } from "./models";
import * as nonModelTables from "./nonModelTypes";
import type { Fields, ModelDefinition } from "./notation";

/**
 * The data model for programs: what the operation documents, `schema` and a GraphQL schema are made from.
 *
 * To add a field, write its line in the record type's file, at its place among the platform's fields, and run
 * `npx tsx tools/operations.ts`. Types, documents and the platform stand-in follow. The platform
 * sets a field named `owner` to the id of the person who creates the record, whatever the request says.
 *
 *     for (const model of dataModel.models) {
 *       model.name;                                  // "Chat"
 *       model.pluralName;                            // "Chats", as in listChats
 *       model.fields[0];                             // { name: "id", type: "ID", isList: false, isRequired: true }
 *       model.fields.find((field) => field.childKey); // messages: the ChatMessages whose chatID is the chat's id
 *       model.keys[0];                               // { queryField, partitionField, sortField? }
 *       model.access;                                // "owner": subscriptions take `owner` as well
 *     }
 *     dataModel.nonModelTypes.ChatStatus;            // fields, as above
 *     dataModel.enumerations.ChatVisibility;         // ["public", "private", ...]
 *     dataModel.customSubscriptions[0];              // { name, arguments: fields, result: field }
 *
 * `versionFields` come on top of every model's own fields.
 */
export interface Field {
  name: string;
  /** A scalar, an enumeration, a non-model type or, with a `childKey`, a record type. */
  type: string;
  isList: boolean;
  /** Whether the value can't be null. For a list, this applies to its items. */
  isRequired: boolean;
  /** The field of the child records that holds this record's id. The value is a page of them. */
  childKey?: string;
}

export interface Key {
  /** The root field of the query that lists the records by this key. */
  queryField: string;
  partitionField: string;
  sortField?: string;
}

export interface Model {
  name: keyof typeof models;
  pluralName: string;
  fields: Field[];
  keys: Key[];
  /** Missing when every signed-in user has access. */
  access?: "owner" | "functions";
}

export interface Operation {
  name: string;
  arguments: Field[];
  result: Field;
}

export const versionFields: Field[] = [
  readField("_version", "Int"),
  readField("_deleted", "Boolean"),
  readField("_lastChangedAt", "AWSTimestamp"),
];

export const dataModel = {
  /** In the order of the operation documents. */
  models: Object.entries<ModelDefinition>(models).map(([name, definition]) => readModel(name, definition)),
  nonModelTypes: mapValues<Fields, Field[]>(nonModelTables, readFields),
  enumerations: mapValues<Record<string, string>, string[]>(enumerationTables, Object.values),
  customQueries: readOperations(customQueries),
  customMutations: readOperations(customMutations),
  customSubscriptions: readOperations(customSubscriptions),
};

function readField(name: string, text: string): Field {
  const [, type, requiredMark, childKey] = /^\[?(\w+)(!)?\]?(?: by (\w+))?$/.exec(text) ?? [];
  if (!type) throw new Error(`The data model has no type "${text}" (${name}).`);
  return { name, type, isList: text.startsWith("["), isRequired: !!requiredMark, ...(childKey && { childKey }) };
}

function readFields(fields: Fields) {
  return Object.entries(fields).map(([name, text]) => readField(name, text));
}

function readModel(name: string, { fields, keys = {}, access }: ModelDefinition): Model {
  return {
    name: name as Model["name"],
    pluralName: pluralOf(name),
    fields: readFields(fields),
    keys: Object.entries(keys).map(([queryField, [partitionField, sortField]]) => ({
      queryField,
      partitionField,
      ...(sortField && { sortField }),
    })),
    access,
  };
}

function readOperations(operations: Record<string, CustomOperation>): Operation[] {
  return Object.entries(operations).map(([name, operation]) => ({
    name,
    arguments: readFields(operation.arguments),
    result: readField(name, operation.result),
  }));
}

function pluralOf(name: string) {
  if (name.endsWith("s")) return name;
  if (/[A-Z]$/.test(name)) return `${name}S`;
  return /[^aeiou]y$/.test(name) ? `${name.slice(0, -1)}ies` : `${name}s`;
}

function mapValues<From, To>(source: Record<string, From>, change: (value: From) => To) {
  return Object.fromEntries(Object.entries(source).map(([name, value]) => [name, change(value)]));
}
