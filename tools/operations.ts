import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { dataModel, type Field, type Model, type Operation, versionFields } from "@page/data/model/dataModel";

const folder = join(import.meta.dirname, "../page/data/operations");

/** The platform's limit for the length of a line in a document. */
const lineLength = 80;

/** How deep a query follows nested records. The result is at level 1, and the deepest level has only plain fields. */
const deepestLevel = 3;

/** The platform generates no operations for these models. The page only reads their records. */
const readOnlyModels = ["SubscriptionBaseConfig"];

/** Makes the operation documents from the data model. Returns the text of each module by its file name. */
export function operationModules(): Record<string, string> {
  const isReadOnly = (model: Model) => readOnlyModels.includes(model.name);
  const models = dataModel.models.filter((model) => !isReadOnly(model));
  return {
    "GraphQLQueries.ts": moduleText([
      ...dataModel.customQueries.map((query) => customDocument("query", query)),
      ...models.flatMap(queriesOf),
    ]),
    "GraphQLMutations.ts": moduleText([
      ...dataModel.customMutations.map((mutation) => customDocument("mutation", mutation)),
      ...models.flatMap(mutationsOf),
    ]),
    "GraphQLSubscriptions.ts": moduleText([
      ...dataModel.customSubscriptions.map((subscription) => customDocument("subscription", subscription)),
      ...models.flatMap(subscriptionsOf),
    ]),
    "BaseConfigQueries.ts": moduleText(
      // These queries go one level deeper, because a new workspace copies the whole configuration.
      dataModel.models.filter(isReadOnly).flatMap((model) => [getDocument(model, 0), listDocument(model)]),
    ),
  };
}

interface Document {
  exportName: string;
  text: string;
}

type Kind = "query" | "mutation" | "subscription";

/** Variables with their types, as in `{ id: "ID!" }`. */
type Variables = Record<string, string>;

function moduleText(documents: Document[]) {
  const constants = documents.map(({ exportName, text }) => `\nexport const ${exportName} = \`${text}\`;\n`);
  return `// Written by tools/operations.ts from page/data/model.\n${constants.join("")}`;
}

function queriesOf(model: Model) {
  return [
    getDocument(model),
    listDocument(model),
    document("query", `sync${model.pluralName}`, { ...pageVariables(model), lastSync: "AWSTimestamp" }, pageOf(model)),
    ...model.keys.map(({ queryField, partitionField, sortField }) => {
      const variables: Variables = { [partitionField]: `${typeOf(model, partitionField)}!` };
      if (sortField) variables[sortField] = keyCondition(typeOf(model, sortField));
      variables.sortDirection = "ModelSortDirection";
      return document("query", queryField, { ...variables, ...pageVariables(model) }, pageOf(model));
    }),
  ];
}

const getDocument = (model: Model, level?: number) =>
  document("query", `get${model.name}`, { id: "ID!" }, recordOf(model, level));

const listDocument = (model: Model) =>
  document("query", `list${model.pluralName}`, pageVariables(model), pageOf(model));

function mutationsOf(model: Model) {
  return ["Create", "Update", "Delete"].map((change) => {
    const variables = {
      input: `${change}${model.name}Input!`,
      condition: `Model${model.name}ConditionInput`,
    };
    return document("mutation", `${change.toLowerCase()}${model.name}`, variables, recordOf(model));
  });
}

function subscriptionsOf(model: Model) {
  return ["onCreate", "onUpdate", "onDelete"].map((event) => {
    const variables: Variables = { filter: `ModelSubscription${model.name}FilterInput` };
    if (model.access === "owner") variables.owner = "String";
    return document("subscription", `${event}${model.name}`, variables, recordOf(model));
  });
}

function customDocument(kind: Kind, { name, arguments: args, result }: Operation) {
  const variables = Object.fromEntries(args.map((arg) => [arg.name, arg.isRequired ? `${arg.type}!` : arg.type]));
  const model = dataModel.models.find((candidate) => candidate.name === result.type);
  return document(
    kind,
    name,
    variables,
    model ? recordOf(model) : select(dataModel.nonModelTypes[result.type] ?? [], 1),
  );
}

const pageVariables = (model: Model): Variables => ({
  filter: `Model${model.name}FilterInput`,
  limit: "Int",
  nextToken: "String",
});

function typeOf(model: Model, fieldName: string) {
  const field = model.fields.find((candidate) => candidate.name === fieldName);
  if (!field) throw new Error(`${model.name} has a key on "${fieldName}" but no such field.`);
  return field.type;
}

function keyCondition(type: string) {
  return `Model${type === "ID" || type === "Int" ? type : "String"}KeyConditionInput`;
}

const recordOf = (model: Model, level = 1) => select([...model.fields, ...versionFields], level);

function pageOf(model: Model, level = 1) {
  const items = level < deepestLevel ? block("items", recordOf(model, level + 1)) : [];
  return [...items, "nextToken", "startedAt"];
}

/** The lines of a query that select these fields at this level. */
function select(fields: Field[], level: number): string[] {
  return fields.flatMap((field) => {
    const parts = dataModel.nonModelTypes[field.type];
    if (!parts && !field.childKey) return field.name;
    if (level === deepestLevel) return [];
    const child = field.childKey && dataModel.models.find((model) => model.name === field.type);
    return block(field.name, child ? pageOf(child, level + 1) : select(parts, level + 1));
  });
}

const block = (name: string, lines: string[]) => (lines.length ? [`${name} {`, ...indent(lines, 2), "}"] : []);

const indent = (lines: string[], width: number) => lines.map((line) => " ".repeat(width) + line);

function document(kind: Kind, rootField: string, variables: Variables, selection: string[]): Document {
  const definitions = Object.entries(variables).map(([name, type]) => `$${name}: ${type}`);
  const args = Object.keys(variables).map((name) => `${name}: $${name}`);
  const operationName = rootField[0].toUpperCase() + rootField.slice(1);
  const rootLines = selection.length
    ? [...call(rootField, args, " {", 4), ...indent(selection, 2), "}"]
    : call(rootField, args, "", 4);
  const lines = [...call(`${kind} ${operationName}`, definitions, " {", 2), ...indent(rootLines, 2), "}"];
  return {
    exportName: rootField[0].toLowerCase() + rootField.slice(1),
    text: `\n${indent(lines, 2).join("\n")}\n`,
  };
}

/** Writes a call on one line, or with one line for each argument if it would be too long. */
function call(name: string, args: string[], end: string, indentation: number) {
  const line = `${name}(${args.join(", ")})${end}`;
  return indentation + line.length <= lineLength ? [line] : [`${name}(`, ...indent(args, 2), `)${end}`];
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  for (const [fileName, text] of Object.entries(operationModules())) writeFileSync(join(folder, fileName), text);
}
