import { dataModel } from "@page/data/model/dataModel";
import {
  type DocumentNode,
  type ExecutionResult,
  execute,
  type FieldNode,
  GraphQLError,
  type GraphQLObjectType,
  getOperationAST,
  type OperationDefinitionNode,
  parse,
  validate,
} from "graphql";
import type { RecordStore } from "../records/RecordStore";
import type { ModelName } from "../records/recordTypes";
import { buildPlatformSchema } from "./buildPlatformSchema";
import { type Caller, type Operations, refusal } from "./createOperations";
import { firstPage } from "./pages";

/** A request over HTTP or in a socket's start message. Variables that the document doesn't declare are ignored. */
export interface GraphQLRequest {
  query: string;
  variables?: Record<string, unknown>;
  operationName?: string;
}

export interface PreparedRequest extends GraphQLRequest {
  document: DocumentNode;
  operation: OperationDefinitionNode;
  rootFields: FieldNode[];
}

export type GraphQLService = ReturnType<typeof createGraphQL>;

const mostKeptDocuments = 1000;

export function createGraphQL(records: RecordStore, operations: Operations) {
  const schema = buildPlatformSchema();
  const documents = new Map<string, DocumentNode>();

  for (const type of [schema.getQueryType(), schema.getMutationType()]) {
    for (const [name, field] of Object.entries(type?.getFields() ?? {})) {
      field.resolve = (_root, args, caller) => operations[name]?.(args, caller);
    }
  }
  for (const model of dataModel.models) {
    const outputFields = (schema.getType(model.name) as GraphQLObjectType).getFields();
    for (const { name, type, childKey } of model.fields) {
      const field = outputFields[name];
      if (childKey && field) field.resolve = ({ id }) => firstPage(records.withField(type as ModelName, childKey, id));
    }
  }

  /** The checked documents are kept, because the client sends the same few hundred again and again. */
  function checkedDocument(query: string) {
    const known = documents.get(query);
    if (known) return known;
    const document = parse(query);
    const [error] = validate(schema, document);
    if (error) throw error;
    if (documents.size >= mostKeptDocuments) documents.clear();
    documents.set(query, document);
    return document;
  }

  return {
    schema,

    /** Throws a GraphQLError with the reason when the request is wrong. */
    prepare({ query, variables, operationName }: Record<string, unknown>): PreparedRequest {
      if (typeof query !== "string") throw refusal("BadRequest", "query must be the text of an operation");
      const document = checkedDocument(query);
      const operation = getOperationAST(document, operationName as string | undefined);
      if (!operation) throw refusal("BadRequest", "operationName must name one of the document's operations");
      const rootFields = operation.selectionSet.selections.filter((selection) => selection.kind === "Field");
      const request = {
        query,
        variables: variables as GraphQLRequest["variables"],
        operationName: operation.name?.value,
      };
      return { ...request, document, operation, rootFields };
    },

    /** The response to a query or mutation. */
    answer: async (request: PreparedRequest, caller: Caller) => describeResult(await run(request, caller)),

    /** The event that a subscriber gets for a changed record, with the fields that the subscriber has selected. */
    describeEvent: (request: PreparedRequest, caller: Caller, event: Record<string, object>) =>
      // Nothing in here is asynchronous, so events keep their order.
      describeResult(run(request, caller, event) as ExecutionResult),
  };

  function run({ document, variables, operationName }: PreparedRequest, caller: Caller, event?: object) {
    return execute({
      schema,
      document,
      operationName,
      variableValues: variables,
      contextValue: caller,
      rootValue: event,
    });
  }
}

/** Leaves out `errors` when there are none, because clients take its mere presence for a failure. */
function describeResult({ data, errors }: ExecutionResult) {
  return { data, ...(errors && { errors: errors.map(describeError) }) };
}

export function describeError(error: unknown) {
  const { message, path, locations, extensions } =
    error instanceof GraphQLError ? error : new GraphQLError(error instanceof Error ? error.message : String(error));
  return { message, path, locations, errorType: extensions.errorType ?? "BadRequest" };
}
