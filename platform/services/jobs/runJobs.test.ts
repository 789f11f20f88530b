import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { startServices, type TestServices, workspaceId as workspaceID } from "../testing/startServices";

const it = test.concurrent;

/** The different statuses that each job has had, by the job's id. */
const statuses = new Map<string, unknown[]>();

let platform: TestServices;
beforeAll(async () => {
  platform = await startServices();
  for (const model of ["TrainingLog", "BatchJobLog", "Site"] as const) {
    platform.records.subscribe(model, ({ record: { id, status } }) => {
      const taken = statuses.get(id) ?? [];
      statuses.set(id, taken.at(-1) === status ? taken : [...taken, status]);
    });
  }
});
afterAll(() => platform.stopAndDelete());

const untilTaken = (id: string, expected: string[]) => vi.waitFor(() => expect(statuses.get(id)).toEqual(expected));

const folderOf = (context: string, logId: string) => ({ context, logId, workspaceid: workspaceID, type: "x" });

async function filesOf(context: string, logId: string) {
  const query = new URLSearchParams(folderOf(context, logId));
  const { data } = await platform.callAsUser("GET", `/documents/getAvailableFilesForLog?${query}`);
  return data.Contents.map(({ Key }: { Key: string }) => Key.split("/").at(-1));
}

async function fileOf(context: string, logId: string, filename: string) {
  const query = new URLSearchParams({ ...folderOf(context, logId), filename });
  return (await platform.callAsUser("GET", `/documents/requestDownloadURL?${query}`)).data.url;
}

it("writes a data set of the workspace's conversations", async () => {
  const turn = (ROLE: string, COMPLETION_TRAINED: string) => ({ ROLE, COMPLETION_TRAINED, children: [{ text: "" }] });
  const document = JSON.stringify([turn("user", "Hello"), turn("assistant", "Good morning")]);
  await platform.callAsUser("POST", "/trainingdata/createDocument", {
    data: [{ workspaceid: workspaceID, type: "conversationalTraining", document, scope: "training" }],
  });
  const job = { workspaceID, type: "conversationalTraining", status: "datasetReady" } as const;
  const { id } = await platform.records.create("TrainingLog", job);
  expect(await filesOf("training", id)).toEqual(["convai_dataset.jsonl", "test_convai_dataset.jsonl"]);
  const dataset = await (await fetch(await fileOf("training", id, "convai_dataset.jsonl"))).text();
  expect(JSON.parse(dataset)).toEqual({
    messages: [
      { role: "user", content: "Hello" },
      { role: "assistant", content: "Good morning" },
    ],
  });
});

it("scores an agent's answers to a benchmark", async () => {
  const { records } = platform;
  await platform.callAsUser("POST", "/trainingdata/createDocument", {
    data: [{ workspaceid: workspaceID, title: "Stoves", rawtext: "## Which gas fits the stove?\nScrew cartridges." }],
  });
  const questions = [
    { question: "Which gas fits the stove?", answer: "Screw cartridges" },
    { question: "Who is the king of Norway?", answer: "Harald" },
  ];
  const { id: benchmarkID } = await records.create("Benchmark", { workspaceID, questions });
  const run = { workspaceID, type: "bm", status: "inProgress", benchmarkID } as const;
  const { id } = await records.create("BatchJobLog", run);
  await vi.waitFor(() => expect(records.get("BatchJobLog", id)?.status).toBe("completed"));
  const { scoring_summary } = JSON.parse(records.get("BatchJobLog", id)?.batchMeta ?? "");
  expect(scoring_summary).toMatchObject({ total_questions: 2, passed_questions: 1, average_correctness: 50 });
  expect(await filesOf("batch", id)).toEqual(["output.csv", "metadata.json"]);
  expect(await (await fetch(await fileOf("batch", id, "output.csv"))).text()).toContain('"Screw cartridges"');
});

it("makes a training's data set, and tunes a model on it when asked", async () => {
  const { records } = platform;
  const trainingConfig = JSON.stringify({ baseModel: "small" });
  const job = { workspaceID, name: "Letters", status: "dispatched", trainingConfig } as const;
  const { id } = await records.create("TrainingLog", job);
  const preparation = ["dispatched", "inProgress", "datasetReady"];
  await untilTaken(id, preparation);
  await records.update("TrainingLog", id, { status: "fineTuningRequested" });
  await untilTaken(id, [...preparation, "fineTuningRequested", "training", "completed"]);
  const { trainingMeta } = records.get("TrainingLog", id) ?? {};
  const { metrics_imgs, ...meta } = JSON.parse(trainingMeta ?? "");
  expect(meta).toMatchObject({ t_model_id: "Letters", t_status: { model: "small" } });
  const picture = await fetch(await fileOf("training", id, metrics_imgs[0].split("/").at(-1)));
  expect(picture.headers.get("content-type")).toBe("image/png");
});

it("ends a batch run, or cancels it", async () => {
  const { records } = platform;
  const job = { workspaceID, type: "bm", status: "dispatched" } as const;
  const run = await records.create("BatchJobLog", job);
  await untilTaken(run.id, ["dispatched", "inProgress", "completed"]);
  const cancelled = await records.create("BatchJobLog", { ...job, status: "cancellationRequested" });
  await untilTaken(cancelled.id, ["cancellationRequested", "cancelled"]);
});

it("crawls a site page by page", async () => {
  const { records } = platform;
  const { id } = await records.create("Site", { workspaceID, name: "x", url: "https://x.example", status: "pending" });
  await untilTaken(id, ["pending", "syncing", "active"]);
  const { scapablePages, scrapedPagesCount, siteTree, lastScraped } = records.get("Site", id) ?? {};
  expect(lastScraped).toBeTruthy();
  expect(scrapedPagesCount).toBe(scapablePages);
  expect(JSON.parse(siteTree ?? "")).toHaveLength(scapablePages ?? 0);
  const list = `/trainingdata/getDocumentsByWorkspace?workspaceid=${workspaceID}&type=readComprehensionUrl`;
  await vi.waitFor(async () => {
    const { data } = await platform.callAsUser("GET", list);
    const page = { external_path: "https://x.example/help/delivery", embedding_status: "ready" };
    expect(data.data).toContainEqual(expect.objectContaining(page));
  });
});

test("goes on after a restart, and lets a job fail when told to", async () => {
  const { id } = await platform.records.create("BatchJobLog", { workspaceID, type: "bm", status: "dispatched" });
  await platform.stop();
  platform = await startServices(platform.dataFolder);
  platform.control.disturb({ operation: "BatchJobLog.step", effect: "inError" });
  await vi.waitFor(() => expect(platform.records.get("BatchJobLog", id)?.status).toBe("inError"));
});
