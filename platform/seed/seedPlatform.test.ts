/*
 * Seeds a store in a temporary folder once and checks the result through the same GraphQL
 * operations that the client uses. The tests share this store and depend on their order: the
 * fourth removes a flag and a document and lets the seeding restore them, and the last adds
 * thousands of records that the earlier ones would otherwise have to go through.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { dataModel } from "@page/data/model/dataModel";
import * as queries from "@page/data/operations/GraphQLQueries";
import { afterAll, beforeAll, expect, it } from "vitest";
import { createGraphQL } from "../graphql/createGraphQL";
import { createOperations } from "../graphql/createOperations";
import { RecordStore } from "../records/RecordStore";
import type { TrainingDocument } from "../services/documents/TrainingDocument";
import { Journal } from "../storage/Journal";
import { openKeyValueStore } from "../storage/openKeyValueStore";
import { userIds, workspaceIds } from "./ids";
import { largeWorkspaceId as workspaceID } from "./largeWorkspace";
import { seedLargeWorkspace, seedPlatform } from "./seedPlatform";

const folder = mkdtempSync(join(tmpdir(), "seed-"));
let journal: Journal;
let records: RecordStore;
/**
 * Reads `journal` at the time of the call, so it works only after `beforeAll` has opened it.
 */
const keyValueStore = <Value>(name: string) => openKeyValueStore<Value>(journal, name);

beforeAll(async () => {
  journal = await Journal.open(join(folder, "journal"));
  records = new RecordStore(journal);
  // The origin is only joined to the path of the model server and stored.
  await seedPlatform(records, keyValueStore, "http://127.0.0.1:1");
});
afterAll(async () => {
  // The journal lies in the folder, so it is closed before the folder is removed.
  await journal.close();
  rmSync(folder, { recursive: true });
});

it("holds nothing that the client could not read", async () => {
  const graphql = createGraphQL(records, createOperations(records, { list: () => [], update: async (it) => it }));
  for (const { name } of dataModel.models) {
    const query = (queries as Record<string, string>)[`get${name}`];
    // One function creates hundreds of requests, and checking some of them is enough.
    for (const { id, owner } of [...records.all(name).values()].slice(0, 100)) {
      // A model without a query of its own for single records is passed over.
      if (!query) continue;
      const request = graphql.prepare({ query, variables: { id } });
      // Asks as the owner of the record, since the answer may depend on who asks.
      const answer = await graphql.answer(request, { sub: String(owner) });
      expect(answer).toMatchObject({ data: { [`get${name}`]: { id } } });
      // GraphQL can return data and errors side by side, so matching the data alone would miss a
      // field that failed.
      expect(answer).not.toHaveProperty("errors");
    }
  }
});

it("refers to records that are there", () => {
  // The ids of all models are in one set, so a reference passes even if its target belongs to
  // another model than the field means.
  const ids = new Set(dataModel.models.flatMap(({ name }) => [...records.all(name).keys()]));
  const pseudoWorkspaces = ["root", "hireable"];
  // A field may hold one id or a list; `flat` turns both into one entry for each id, and fields
  // without a value are left out.
  const references = dataModel.models.flatMap(({ name, fields }) =>
    [...records.all(name).values()].flatMap((record) =>
      fields
        // The reviewer of a benchmark run is a model and no record, although the field's name says agent.
        .filter(({ type, name }) => type === "ID" && !["id", "reviewerAgentID"].includes(name) && record[name])
        .flatMap((field) => [record[field.name]].flat().map((id) => ({ name, field: field.name, id }))),
    ),
  );
  // Without this, the next check would also pass if no references were found at all.
  expect(references.length).toBeGreaterThan(100);
  expect(references.filter(({ id }) => !ids.has(id as string) && !pseudoWorkspaces.includes(id as string))).toEqual([]);
});

it("has somebody of each role, and what the screens begin with", () => {
  const memberships = records.list("UserWorkspaceType", { workspaceID: workspaceIds.support });
  // Compares whole sets, so an additional role fails as well as a lacking one.
  expect(new Set(memberships.map(({ userType }) => userType))).toEqual(
    new Set(["Root", "SuperAdmin", "AIEngineer", "ContentAdmin", "User"]),
  );
  const rootAgents = records.list("Agent", { workspaceID: "root" });
  expect(rootAgents[0]).toMatchObject({ mode: "retriever", agentType: "Chatbot" });
  expect(
    records.list("Chat").some(({ createdBy, visibility }) => createdBy === userIds.samir && visibility === "private"),
  ).toBe(true);
});

it("goes on after an interruption without doubling anything", async () => {
  const countAll = () => dataModel.models.map(({ name }) => records.all(name).size);
  const documents = keyValueStore<TrainingDocument>("trainingDocuments");
  const before = countAll();
  const [first] = documents.values();
  // With the flag in place, `seedPlatform` would skip the basis and the deleted document would
  // stay away.
  await keyValueStore("seed").delete("basis");
  await documents.delete(first?.id ?? "");
  await seedPlatform(records, keyValueStore, "http://127.0.0.1:1");
  expect(countAll()).toEqual(before);
  expect(documents.get(first?.id ?? "")).toBeDefined();
});

it("adds a large workspace for measurements", async () => {
  await seedLargeWorkspace(records, keyValueStore);
  const documents = [...keyValueStore<TrainingDocument>("trainingDocuments").values()];
  // The store also holds the documents of the basis, hence the filter.
  expect(documents.filter(({ workspaceid }) => workspaceid === workspaceID)).toHaveLength(5000);
  expect(records.list("Chat", { workspaceID })).toHaveLength(1000);
  expect(records.list("Agent", { workspaceID })).toHaveLength(200);
});
