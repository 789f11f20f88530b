/*
 * Converts the parsed data model into plain objects for models, non-model types and enumerations.
 * The work happens once, when the module loads: each model passes through `describeModel`, and its
 * fields through `describeField` and `describeType`. Models and non-model types share the field
 * conversion, so a change there affects both.
 */
import { dataModel, type Field, type Model } from "./dataModel";

/**
 * A bare string is a scalar such as "AWSJSON"; the object forms name a described type.
 */
export type SchemaType = string | { enum: string } | { nonModel: string } | { model: string };

export interface SchemaField {
  name: string;
  type: SchemaType;
  isArray: boolean;
  /** Whether the value can't be null. For a list, this applies to its items. */
  isRequired: boolean;
  attributes: [];
  /**
   * Set for every list, so the list itself may be null even when `isRequired` is true for its
   * items.
   */
  isArrayNullable?: true;
  isReadOnly?: true;
  association?: { connectionType: "HAS_MANY"; associatedWith: string };
}

export interface SchemaAttribute {
  type: "aws_lambda" | "model" | "key" | "auth";
  properties?: object;
}

export interface SchemaModel {
  name: string;
  fields: Record<string, SchemaField>;
  syncable: true;
  pluralName: string;
  attributes: SchemaAttribute[];
}

/**
 * These constants must stay above `schema`: building it calls `describeModel` at once, which reads
 * the rules. The models share the rule objects, so changing one in place changes it everywhere.
 */
const operations = ["create", "update", "delete", "read"];
const signedInRule = { allow: "private", operations };
const ownerRule = {
  provider: "userPools",
  ownerField: "owner",
  allow: "owner",
  identityClaim: "cognito:username",
  operations,
};

/** The data model in the platform's own introspection format, which record stores read. */
export const schema = {
  models: Object.fromEntries(dataModel.models.map((model) => [model.name, describeModel(model)])),
  nonModels: Object.fromEntries(
    Object.entries(dataModel.nonModelTypes).map(([name, fields]) => [name, { name, fields: describeFields(fields) }]),
  ),
  enums: Object.fromEntries(Object.entries(dataModel.enumerations).map(([name, values]) => [name, { name, values }])),
};

/**
 * A sort field goes second: "workspaceID" with "dueDate" gives `["workspaceID", "dueDate"]`.
 */
function describeModel({ name, pluralName, fields, keys, access }: Model): SchemaModel {
  return {
    name,
    fields: describeFields(fields),
    syncable: true,
    pluralName,
    attributes: [
      ...(access === "functions" ? [{ type: "aws_lambda" } as const] : []),
      { type: "model", properties: {} },
      ...keys.map(({ queryField, partitionField, sortField }) => ({
        type: "key" as const,
        properties: {
          name: queryField,
          queryField,
          fields: sortField ? [partitionField, sortField] : [partitionField],
        },
      })),
      { type: "auth", properties: { rules: [access === "owner" ? ownerRule : signedInRule] } },
    ],
  };
}

function describeFields(fields: Field[]): Record<string, SchemaField> {
  return Object.fromEntries(fields.map((field) => [field.name, describeField(field)]));
}

/**
 * Spreading a false or undefined condition adds nothing, so optional properties are left out
 * instead of being set to false.
 */
function describeField({ name, type, isList, isRequired, childKey }: Field): SchemaField {
  return {
    name,
    type: describeType(type, childKey),
    isArray: isList,
    isRequired,
    attributes: [],
    ...(isList && { isArrayNullable: true }),
    ...((name === "createdAt" || name === "updatedAt") && type === "AWSDateTime" && { isReadOnly: true }),
    ...(childKey && { association: { connectionType: "HAS_MANY", associatedWith: childKey } }),
  };
}

function describeType(type: string, childKey?: string): SchemaType {
  // Child lists come first, because a model's name is in neither lookup below and would pass for a
  // scalar.
  if (childKey) return { model: type };
  if (type in dataModel.enumerations) return { enum: type };
  return type in dataModel.nonModelTypes ? { nonModel: type } : type;
}
