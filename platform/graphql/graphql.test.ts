/*
 * Sends documents of the page through the GraphQL route and checks the JSON that a client would
 * get back. A request goes in through `ask`, which returns the whole reply; `value` unwraps a
 * reply that must succeed, and `messageOf` takes the text of the first error. The tests share one
 * record store on a journal in a temporary folder, and records stay in it from one test to the
 * next. So tests that count the chats of a workspace use a workspace name that the other groups
 * don't touch.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import * as mutations from "@page/data/operations/GraphQLMutations";
import * as queries from "@page/data/operations/GraphQLQueries";
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { Control } from "../control/Control";
import type { PlatformReply, PlatformRequest } from "../http";
import { RecordStore } from "../records/RecordStore";
import { Journal } from "../storage/Journal";
import { openKeyValueStore } from "../storage/openKeyValueStore";
import { createGraphQLApi } from "./createGraphQLApi";

const folder = mkdtempSync(join(tmpdir(), "graphql-"));
let journal: Journal;
let records: RecordStore;
let route: (request: PlatformRequest) => PlatformReply | Promise<PlatformReply>;
const control = new Control();

beforeAll(async () => {
  journal = await Journal.open(join(folder, "journal"));
  records = new RecordStore(journal);
  const api = createGraphQLApi(records, {
    control,
    keyValueStore: (name) => openKeyValueStore(journal, name),
    // In these tests a token is just the person's subject.
    verifyToken: async (token = "") => ({ sub: token }),
  });
  // The tests call the route's function directly, so no server runs and no port is needed.
  route = api.routes["POST /graphql"] as typeof route;
});
afterAll(async () => {
  // The journal is closed before its folder is removed, so that nothing still has a file open
  // there.
  await journal.close();
  rmSync(folder, { recursive: true });
});
// Clears disturbances and counts that an earlier test left. The last test relies on it: it expects
// exactly two calls of updateChat, although earlier tests have called it too.
beforeEach(() => control.reset());

async function ask(query: string, variables: object = {}, caller = "mia") {
  // The route reads only the authorization header and the JSON body, so this partial request is
  // enough. The cast below hides the members that are left out.
  const request = { headers: { authorization: caller }, json: async () => ({ query, variables }) };
  const { json } = await route(request as unknown as PlatformRequest);
  // Passed through JSON, as it would be over the network.
  return JSON.parse(JSON.stringify(json));
}

/** Returns the value of the only root field. Fails when there are errors. */
async function value(query: string, variables: object = {}, caller?: string) {
  const { data, errors } = await ask(query, variables, caller);
  // A successful reply must have no errors member at all; even an empty list would fail here.
  expect(errors).toBeUndefined();
  return Object.values(data)[0] as Record<string, unknown> & { items: Record<string, unknown>[]; nextToken: string };
}

async function messageOf(query: string, variables: object = {}, caller?: string) {
  // Gives undefined when the request succeeds, so a test that expects a message fails then too.
  const { errors } = await ask(query, variables, caller);
  return errors?.[0]?.message as string;
}

/**
 * The workspace is filled in because a chat requires one. The input is spread after it, so a test
 * can name its own.
 */
const createChat = (input: object) => value(mutations.createChat, { input: { workspaceID: "w", ...input } });

describe("writes", () => {
  it("stamps records and counts their versions", async () => {
    const created = await createChat({ name: "First" });
    expect(created).toMatchObject({ name: "First", _version: 1, _deleted: null });
    expect(created.messages).toMatchObject({ items: [], nextToken: null });
    // A precision of -4 allows a difference of less than 5000 ms, half of 10 to the power of 4.
    expect(Date.parse(created.createdAt as string)).toBeCloseTo(Date.now(), -4);

    const stamps = [created._lastChangedAt as number];
    for (const version of [2, 3, 4]) {
      // Each write sends the version that the one before it produced: the write that makes version
      // 2 sends 1, and so on.
      const input = { id: created.id, name: `Name ${version}`, _version: version - 1 };
      const updated = await value(mutations.updateChat, { input });
      expect(updated).toMatchObject({ _version: version, name: `Name ${version}` });
      stamps.push(updated._lastChangedAt as number);
    }
    // Four different stamps that are also in ascending order mean that the time of change grows
    // strictly, even when two writes fall into the same millisecond.
    expect(new Set(stamps).size).toBe(4);
    expect(stamps).toEqual(stamps.toSorted((a, b) => a - b));
  });

  it("merges a write that knows an older version", async () => {
    const { id } = await createChat({ name: "Streamed" });
    await value(mutations.updateChat, { input: { id, _version: 1, summary: "Grown meanwhile" } });
    // The record is at version 2 by now, but this write still claims to know version 1. It must
    // change only the field that it names and keep the summary from the write before.
    const cancelled = await value(mutations.updateChat, { input: { id, _version: 1, forcePlannerStop: true } });
    expect(cancelled).toMatchObject({ forcePlannerStop: true, summary: "Grown meanwhile", name: "Streamed" });
  });

  it("keeps deleted records in gets and lists, and a late write does not revive them", async () => {
    const { id } = await createChat({ workspaceID: "deleted" });
    expect(await value(mutations.deleteChat, { input: { id, _version: 1 } })).toMatchObject({ _deleted: true });
    // This write also sends version 1, although the deletion came after that version. The new name
    // is taken over while the record stays deleted.
    await value(mutations.updateChat, { input: { id, _version: 1, name: "Late" } });
    expect(await value(queries.getChat, { id })).toMatchObject({ _deleted: true, name: "Late" });
    expect((await value(queries.chatsByWorkspace, { workspaceID: "deleted" })).items).toHaveLength(1);
  });

  // Each message is only a fragment that the reply must contain, so the rest of the wording may
  // change without breaking the test.
  it.each([
    {
      what: "JSON that is no text",
      input: { workspaceID: "w", metadata: { a: 1 } },
      message: "AWSJSON must be JSON text",
    },
    { what: "broken JSON", input: { workspaceID: "w", metadata: "{" }, message: "AWSJSON must be JSON text" },
    { what: "an unknown field", input: { workspaceID: "w", nmae: "x" }, message: '"nmae" is not defined' },
    { what: "a gap in a list of ids", input: { workspaceID: "w", roles: [null] }, message: "ID!" },
    { what: "a missing field", input: { name: "x" }, message: '"workspaceID" of required type' },
    { what: "a wrong enumeration value", input: { workspaceID: "w", visibility: "secret" }, message: '"secret"' },
  ])("names what is wrong with $what", async ({ input, message }) => {
    expect(await messageOf(mutations.createChat, { input })).toContain(message);
  });

  it("names a record that is not there, a field that may not be emptied and a condition that fails", async () => {
    const { id } = await createChat({ name: "x" });
    expect(await messageOf(mutations.updateChat, { input: { id: "nobody" } })).toContain("no Chat with the id nobody");
    expect(await messageOf(mutations.updateChat, { input: { id, workspaceID: null } })).toContain("Chat.workspaceID");
    const condition = { name: { eq: "y" } };
    // The condition compares with the stored name, which is "x", so the write is refused although
    // its id is right.
    expect(await messageOf(mutations.updateChat, { input: { id }, condition })).toContain("does not meet");
  });
});

describe("reads", () => {
  const workspaceID = "reads";
  const names = async (variables: object) =>
    (await value(queries.chatsByWorkspace, { workspaceID, ...variables })).items.map(({ name }) => name);

  beforeAll(async () => {
    // Makes c0 to c3 with the creation times 100 to 103. Only c0 has isAIReplying, and c3 has no
    // visibility, which gives the filters below absent values to meet.
    for (const [index, visibility] of ["public", "private", "public", undefined].entries()) {
      const isAIReplying = index === 0 ? true : undefined;
      await createChat({ workspaceID, name: `c${index}`, creationTime: 100 + index, visibility, isAIReplying });
    }
  });

  // Absent values decide several cases: `ne: true` finds the chats without the field, and `ne:
  // null` finds those that have a value. An empty `or` restricts nothing.
  it.each([
    { filter: { visibility: { eq: "public" } }, found: ["c0", "c2"] },
    { filter: { isAIReplying: { ne: true } }, found: ["c1", "c2", "c3"] },
    { filter: { visibility: { ne: null } }, found: ["c0", "c1", "c2"] },
    { filter: { name: { in: ["c1", "c3"] } }, found: ["c1", "c3"] },
    { filter: { name: { ne: "c0" }, visibility: { eq: "public" } }, found: ["c2"] },
    {
      filter: { or: [{ name: { eq: "c1" } }, { and: [{ name: { ne: "c0" } }, { visibility: { eq: "public" } }] }] },
      found: ["c1", "c2"],
    },
    { filter: { or: [] }, found: ["c0", "c1", "c2", "c3"] },
  ])("filters by $filter", async ({ filter, found }) => expect(await names({ filter })).toEqual(found));

  it("sorts both ways and takes conditions on the sort key", async () => {
    expect(await names({ sortDirection: "DESC" })).toEqual(["c3", "c2", "c1", "c0"]);
    // Both ends of the range belong to it, so the chats created at 101 and 102 are found.
    expect(await names({ creationTime: { between: [101, 102] } })).toEqual(["c1", "c2"]);
  });

  it("goes on after the last record of a page, whatever came in meanwhile", async () => {
    // In descending order the page reads c3, c2 and c1. As c3 has no visibility, two items remain,
    // and the token points to c1.
    const page = { workspaceID, sortDirection: "DESC", limit: 3, filter: { visibility: { ne: null } } };
    const first = await value(queries.chatsByWorkspace, page);
    // The page has read three records, but the filter excludes the third.
    expect(first.items.map(({ name }) => name)).toEqual(["c2", "c1"]);
    // With the time 999 this chat sorts before everything on the first page. Counting an offset of
    // three would now return c1 a second time, whereas going on after c1 gives just c0.
    const newest = await createChat({ workspaceID, name: "new", creationTime: 999, visibility: "public" });
    const second = await value(queries.chatsByWorkspace, { ...page, nextToken: first.nextToken });
    expect(second).toMatchObject({ items: [{ name: "c0" }], nextToken: null });
    // Moving the chat must take it out of the index of its old workspace. It also brings the
    // workspace back to four chats, which a later test counts.
    await value(mutations.updateChat, { input: { id: newest.id, workspaceID: "elsewhere" } });
    expect(await names({})).not.toContain("new");
  });

  it("pages through a list without a key", async () => {
    const seen: unknown[] = [];
    let nextToken: string | null = null;
    do {
      const page: Awaited<ReturnType<typeof value>> = await value(queries.listChats, { limit: 3, nextToken });
      seen.push(...page.items.map(({ id }) => id));
      nextToken = page.nextToken;
    } while (nextToken);
    // Comparing with the store's own keys catches gaps, repeated records and a wrong order at the
    // page borders. The list includes the chats that other tests have made or deleted.
    expect(seen).toEqual([...records.all("Chat").keys()]);
  });

  it("refuses a page or a filter that cannot be", async () => {
    expect(await messageOf(queries.listChats, { filter: { name: { in: null } } })).toContain('"in" for name');
    expect(await messageOf(queries.listChats, { filter: { name: { between: ["a"] } } })).toContain("two values");
    expect(await messageOf(queries.listChats, { limit: 0 })).toContain("limit");
    expect(await messageOf(queries.listChats, { nextToken: "guess" })).toContain("nextToken");
  });

  it("ignores variables that the document does not declare", async () => {
    // If the undeclared names reached the query as conditions, fewer than the four chats would
    // come back.
    expect(await names({ id: "x", whatever: { eq: 1 } })).toHaveLength(4);
  });

  it("shows users their own record only", async () => {
    // The input names another owner, but the record must belong to the caller, as the next check
    // shows.
    const { id } = await value(mutations.createUser, { input: { user_email: "mia@x.example", owner: "sam" } });
    expect(await value(queries.usersByOwner, { owner: "mia" })).toMatchObject({ items: [{ id, owner: "mia" }] });
    expect(await value(queries.usersByOwner, { owner: "mia" }, "sam")).toMatchObject({ items: [] });
    // Reading somebody else's record gives null or an empty list without an error, while writing
    // to it is refused with a message. The lookup by e-mail still gives the id to other callers.
    expect(await value(queries.getUser, { id }, "sam")).toBeNull();
    expect(await messageOf(mutations.updateUser, { input: { id, theme: "dark" } }, "sam")).toContain("somebody else");
    expect(await value(queries.getUserIDByEmail, { email: "mia@x.example" }, "sam")).toMatchObject([{ id }]);
  });

  it("tells what is wrong with a query", async () => {
    expect(await messageOf("query A { nothing }")).toContain('"nothing"');
    expect(await messageOf("query A {")).toContain("Syntax Error");
    expect(await messageOf(undefined as never)).toContain("query must be");
  });
});

describe("disturbances", () => {
  it("refuses a write with a conflict, once", async () => {
    const { id } = await createChat({});
    // The disturbance is used up by the first call, so the same write succeeds when it is
    // repeated.
    control.disturb({ operation: "updateChat", effect: "conflict", times: 1 });
    const { errors } = await ask(mutations.updateChat, { input: { id, name: "x" } });
    expect(errors).toMatchObject([{ errorType: "ConflictUnhandled" }]);
    expect(await value(mutations.updateChat, { input: { id, name: "x" } })).toMatchObject({ name: "x" });
    // The refused call counts as well.
    expect(control.counts().updateChat).toBe(2);
  });
});
