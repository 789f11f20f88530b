import type { TrainingLog } from "@page/data/model/logs";
import type { Workspace } from "@page/data/model/workspaces";
import { expect, it } from "vitest";
import { initialAppState } from "./AppState";
import { trainingLookups } from "./trainingLookups";

const llama33 = "meta-llama/Llama-3.3-70B-Instruct-Reference";
const llama31 = "meta-llama/Meta-Llama-3.1-8B-Instruct-Reference";

const log = (id: string, changedAt: number, fields: Partial<TrainingLog>, meta?: object, config?: object) =>
  ({
    id,
    status: "completed",
    _lastChangedAt: changedAt,
    ...fields,
    trainingMeta: meta && JSON.stringify(meta),
    trainingConfig: config && JSON.stringify(config),
  }) as TrainingLog;

const trainingLogs = [
  log("old", 1, { type: "nlpTraining" }, { run: "old" }),
  log("data", 9, { type: "nlpTraining" }, { run: "data" }, { datasetOnly: true }),
  log("new", 5, { type: "nlpTraining" }, { run: "new" }, { datasetOnly: false }),
  log(
    "served",
    2,
    { type: "generativeTraining" },
    { model_id: "M1", t_model_id: "tuned-33", t_status: { model: llama33 } },
  ),
  log("small", 3, { type: "conversationalTraining" }, { t_model_id: "tuned-31", t_status: { model: llama31 } }),
];

const lookups = (workspace: Partial<Workspace>) =>
  trainingLookups({ ...initialAppState, trainingLogs }, () => workspace as Workspace);

it("takes no run that only built a data set for a model", () => {
  const { getTrainingLogsWithModels, getLastWorkspaceModelMeta } = lookups({});
  expect(getTrainingLogsWithModels("nlpTraining").map(({ id }) => id)).toEqual(["old", "new"]);
  expect(getLastWorkspaceModelMeta()).toEqual({ run: "new" });
});

it("finds the runs whose models the workspace uses", () => {
  const { getActiveTrainingLog, isTrainingLogIdActive } = lookups({ nlpUrl: "https://nlp/old/", gnUrl: "M1" });
  expect(getActiveTrainingLog("nlp")?.id).toBe("old");
  expect(getActiveTrainingLog("gn")?.id).toBe("served");
  expect(getActiveTrainingLog("qa")).toBeUndefined();
  expect(lookups({}).getActiveTrainingLog("gn")).toBeUndefined();
  expect(["old", "served", "new", ""].map(isTrainingLogIdActive)).toEqual([true, true, false, false]);
});

it("offers fine-tuned models of supported base models, and all with the experimental features", () => {
  expect(lookups({}).getFinetunedModels()).toMatchObject([{ id: "tuned-31", plannerAvailable: true }]);
  expect(lookups({ enableExperimentalFeatures: true }).getFinetunedModels()).toMatchObject([
    { id: "tuned-33", plannerAvailable: true, preventFunctionCalling: false },
    { id: "tuned-31" },
  ]);
});

it.each([
  ["nlp", "gn", "NLP"],
  ["readComprehensionTraining", "rc", "RC"],
  ["readComprehensionTraining", undefined, "GN"],
  ["DPO", "gn", "RC"],
  ["conversationalTraining", "gn", "CN"],
])("gives %s on the route %s the kind %s", (type, routeId, kind) => {
  expect(lookups({}).getTypeFromTrainingType(type, routeId)).toBe(kind);
});
