import { readFile } from "node:fs/promises";
import { join } from "node:path";
import * as mutations from "@page/data/operations/GraphQLMutations";
import * as queries from "@page/data/operations/GraphQLQueries";
import * as subscriptions from "@page/data/operations/GraphQLSubscriptions";
import { expect, it } from "vitest";
import { operationModules } from "./operations";

const folder = join(import.meta.dirname, "../page/data/operations");

it.each(Object.entries(operationModules()))("%s is what the data model gives", async (fileName, text) => {
  const committed = await readFile(join(folder, fileName), "utf8");
  expect(committed === text, "run `npx tsx tools/operations.ts`").toBe(true);
});

it("asks for a record and for a page of records", () => {
  expect(queries.getUserWorkspaceType).toBe(`
  query GetUserWorkspaceType($id: ID!) {
    getUserWorkspaceType(id: $id) {
      id
      workspaceID
      userID
      userType
      policyID
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`);
  expect(queries.listUserWorkspaceTypes).toBe(`
  query ListUserWorkspaceTypes(
    $filter: ModelUserWorkspaceTypeFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listUserWorkspaceTypes(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        workspaceID
        userID
        userType
        policyID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`);
});

it("leaves out of a page what lies too deep for it", () => {
  const page = queries.listWorkspaces;
  expect(page).not.toContain("customQaConfig");
  expect(page).toMatch(/aiConsumption {\s+lastUpdate\s+requestsLast30Minutes\s+requestsLast24Hours\s+}/);
  expect(page).toMatch(/trainingLogs {\s+nextToken\s+startedAt\s+}/);
  expect(queries.getWorkspace).toMatch(/qaExamples {\s+question\s+answer\s+}/);
});

it("keeps the platform's casing, its owner argument and its line length", () => {
  expect(queries.mCPByWorkspace).toContain("query MCPByWorkspace(");
  expect(queries.mCPByWorkspace).toContain("    MCPByWorkspace(");
  expect(subscriptions.onCreateUser).toContain("$owner: String");
  expect(subscriptions.onCreateAgent).not.toContain("$owner");
  expect(queries.getTokenByAgent.trim().split("\n")).toHaveLength(3);
  const documents = [queries, mutations, subscriptions].flatMap((module) => Object.values(module));
  expect(Math.max(...documents.flatMap((text) => text.split("\n")).map((line) => line.length))).toBe(80);
});
