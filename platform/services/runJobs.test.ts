import { afterAll, beforeAll, expect, test, vi } from "vitest";
import type { RecordOf } from "../records/recordTypes";
import { startServices, type TestServices, workspaceId as workspaceID } from "./testing/startServices";

const it = test.concurrent;

let platform: TestServices;
beforeAll(async () => {
  platform = await startServices();
});
afterAll(() => platform.stopAndDelete());

/** Each status that the job takes, once. */
function follow<Name extends "TrainingLog" | "BatchJobLog" | "Site">(model: Name, id: string) {
  const statuses: unknown[] = [];
  platform.records.subscribe(model, ({ record }) => {
    const { id: changedId, status } = record as RecordOf<"TrainingLog">;
    if (changedId === id && statuses.at(-1) !== status) statuses.push(status);
  });
  return statuses;
}

it("makes a training's data set, and tunes a model on it when asked", async () => {
  const { records } = platform;
  const trainingConfig = JSON.stringify({ baseModel: "small" });
  const job = { workspaceID, name: "Letters", status: "dispatched", trainingConfig } as const;
  const { id } = await records.create("TrainingLog", job);
  const statuses = follow("TrainingLog", id);
  await vi.waitFor(() => expect(statuses).toEqual(["inProgress", "datasetReady"]));
  await records.update("TrainingLog", id, { status: "fineTuningRequested" });
  await vi.waitFor(() => expect(statuses.slice(2)).toEqual(["fineTuningRequested", "training", "completed"]));
  const { trainingMeta } = records.get("TrainingLog", id) ?? {};
  expect(JSON.parse(trainingMeta ?? "")).toEqual({ t_model_id: "Letters", t_status: { model: "small" } });
});

it("ends a batch run, or cancels it", async () => {
  const { records } = platform;
  const job = { workspaceID, type: "bm", status: "dispatched" } as const;
  const [run, cancelled] = [await records.create("BatchJobLog", job), await records.create("BatchJobLog", job)];
  const [statuses, others] = [follow("BatchJobLog", run.id), follow("BatchJobLog", cancelled.id)];
  await records.update("BatchJobLog", cancelled.id, { status: "cancellationRequested" });
  await vi.waitFor(() => expect(statuses).toEqual(["inProgress", "completed"]));
  await vi.waitFor(() => expect(others).toEqual(["cancellationRequested", "cancelled"]));
});

it("crawls a site page by page", async () => {
  const { records } = platform;
  const { id } = await records.create("Site", { workspaceID, name: "x", url: "https://x.example", status: "pending" });
  const statuses = follow("Site", id);
  await vi.waitFor(() => expect(statuses).toEqual(["syncing", "active"]));
  const { scapablePages, scrapedPagesCount, siteTree, lastScraped } = records.get("Site", id) ?? {};
  expect(lastScraped).toBeTruthy();
  expect(scrapedPagesCount).toBe(scapablePages);
  expect(JSON.parse(siteTree ?? "")).toHaveLength(scapablePages ?? 0);
});

test("goes on after a restart, and lets a job fail when told to", async () => {
  const { id } = await platform.records.create("BatchJobLog", { workspaceID, type: "bm", status: "dispatched" });
  await platform.stop();
  platform = await startServices(platform.dataFolder);
  platform.control.disturb({ operation: "BatchJobLog.step", effect: "inError" });
  await vi.waitFor(() => expect(platform.records.get("BatchJobLog", id)?.status).toBe("inError"));
});
