import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it } from "vitest";
import { RecordStore } from "../records/RecordStore";
import { agentIds, userIds, workspaceIds } from "../seed/ids";
import { seedPlatform } from "../seed/seedPlatform";
import type { TrainingDocument } from "../services/documents/TrainingDocument";
import { Journal } from "../storage/Journal";
import { openKeyValueStore } from "../storage/openKeyValueStore";
import { createTestData, type TestData } from "./createTestData";

const folder = mkdtempSync(join(tmpdir(), "test-data-"));
const keyValueStore = <Value>(name: string) => openKeyValueStore<Value>(journal, name);
const documents = (id?: string) =>
  [...keyValueStore<TrainingDocument>("trainingDocuments").values()].filter(({ workspaceid }) => workspaceid === id);
let journal: Journal;
let records: RecordStore;
let testData: TestData;

beforeAll(async () => {
  journal = await Journal.open(join(folder, "journal"));
  records = new RecordStore(journal);
  await seedPlatform(records, keyValueStore, "http://127.0.0.1:1");
  testData = createTestData(records, keyValueStore, "http://127.0.0.1:1");
});
afterAll(async () => {
  await journal.close();
  rmSync(folder, { recursive: true });
});

it("copies the rich workspace with all that belongs to it", async () => {
  const { id = "", ids } = await testData.copyWorkspace("Copy");
  const copy = records.get("Workspace", id);
  const original = records.get("Workspace", workspaceIds.support);
  expect(copy).toMatchObject({ title: "Copy", users: original?.users, defaultChatAgent: ids[agentIds.desk] });
  expect(copy?.workspaceToken).not.toBe(original?.workspaceToken);
  const planner = records.get("Agent", ids[agentIds.planner] ?? "");
  expect(planner?.agentsPool).toContain(ids[agentIds.desk]);
  const agents = (workspaceID: string) => records.list("Agent", { workspaceID }).map(({ label }) => label);
  expect(agents(id)).toEqual(agents(workspaceIds.support));
  expect(documents(id)).toHaveLength(documents(workspaceIds.support).length);
  expect(JSON.stringify([copy, planner, documents(id)])).not.toContain(workspaceIds.support);
});

it("adds many of a kind, each under a name of its own", async () => {
  const { id: workspaceID = "" } = await testData.copyWorkspace("Full");
  const added = await testData.addRecords("EntityAI", 51, { workspaceID, type: "topic" });
  const topics = records.list("EntityAI", { workspaceID }).filter(({ id }) => added.includes(id));
  expect(new Set(topics.map(({ label }) => label)).size).toBe(51);
  expect(topics.every(({ type, emoji }) => type === "topic" && emoji)).toBe(true);

  await testData.addRecords("TrainingDocument", 300, { workspaceid: workspaceID, type: "questionAnswering" });
  expect(documents(workspaceID).filter(({ type }) => type === "questionAnswering").length).toBeGreaterThan(300);

  const members = await testData.addRecords("Member", 40, { workspaceID, userType: "ContentAdmin" });
  expect(records.get("Workspace", workspaceID)?.users).toEqual(expect.arrayContaining([userIds.mia, ...members]));
  expect(records.list("UserWorkspaceType", { workspaceID, userType: "ContentAdmin" }).length).toBeGreaterThan(40);
  await expect(testData.addRecords("Nonsense", 1, { workspaceID })).rejects.toThrow('"Nonsense"');
});
