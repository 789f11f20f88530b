import { getArgumentValues, getNamedType, getVariableValues } from "graphql";
import { modelNames, type RecordStore, type StoredRecord } from "../records/RecordStore";
import type { RecordEvent } from "../records/Records";
import type { GraphQLService, PreparedRequest } from "./createGraphQL";
import { type Caller, refusal } from "./createOperations";
import { type Filter, readFilter } from "./readFilter";

type EventKind = RecordEvent["kind"];
type Publish = (kind: EventKind, type: string, record: object) => void;

export type Subscriptions = ReturnType<typeof createSubscriptions>;

/** Sends every change of a record to the clients that follow it, whether the page or the platform has made it. */
export function createSubscriptions(records: RecordStore, { schema, describeEvent }: GraphQLService) {
  /** The followers by kind of change and type, such as "updateChat". */
  const followers = new Map<string, Set<(record: StoredRecord) => void>>();

  const publish: Publish = (kind, type, record) => {
    for (const follower of followers.get(kind + type) ?? []) follower(record as StoredRecord);
  };
  for (const model of modelNames) records.subscribe(model, ({ kind, record }) => publish(kind, model, record));
  records.subscribe("Chat", ({ kind, record }) => publish(kind, "MinimalChatUpdate", record));

  /** Calls `deliver` with each event, in the selection of the document. Returns the function that stops it. */
  function follow(request: PreparedRequest, caller: Caller, deliver: (payload: object) => void) {
    const [node] = request.rootFields;
    const field = node && schema.getSubscriptionType()?.getFields()[node.name.value];
    const kind = /^on(Create|Update|Delete)/.exec(field?.name ?? "")?.[1]?.toLowerCase();
    if (!node || !field || !kind) throw refusal("BadRequest", "The operation is not a subscription");

    const type = getNamedType(field.type).name;
    const { coerced, errors } = getVariableValues(
      schema,
      request.operation.variableDefinitions ?? [],
      request.variables ?? {},
    );
    if (errors) throw errors[0];
    const tests = Object.entries(getArgumentValues(field, node, coerced)).map(readArgument);

    const follower = (record: StoredRecord) => {
      if (!mayFollow(type, record, caller) || !tests.every((test) => test(record))) return;
      deliver(describeEvent(request, caller, { [field.name]: record }));
    };
    const others = followers.get(kind + type) ?? new Set();
    followers.set(kind + type, others.add(follower));
    return () => void others.delete(follower);
  }

  function mayFollow(type: string, record: StoredRecord, { sub }: Caller) {
    if (type === "User") return record.owner === sub;
    return type !== "Workspace" || isMember(record, sub);
  }

  /** Only members may see the events of a workspace, because they hold its token. */
  function isMember({ id, userID, users }: StoredRecord, sub: string) {
    return records
      .list("User", { owner: sub })
      .some(
        (user) =>
          user.id === userID ||
          (users as string[] | null)?.includes(user.id) ||
          records.list("UserWorkspaceType", { workspaceID: id, userID: user.id }).length > 0,
      );
  }

  return { publish, follow };
}

/** An argument that is missing restricts nothing. */
const readArgument = ([name, value]: [string, unknown]) =>
  name === "filter" ? readFilter(value as Filter) : (record: StoredRecord) => value === null || record[name] === value;
