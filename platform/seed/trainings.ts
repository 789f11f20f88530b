/*
 * Lists training jobs in different states, from completed to failed and cancelled, together with
 * two logs of imports. Helpers produce the settings and the results as JSON text, each job spreads
 * them into its own fields, and the exported seed adds the creator and the workspace. Times are
 * computed once, when the module loads.
 */
import type { NewRecord } from "../records/recordTypes";
import { topicIds, trainingIds, userIds, workspaceIds } from "./ids";
import { daysAgo, type Seed } from "./Seed";

const workspaceID = workspaceIds.support;

/**
 * A finished job passes its base model to both `config` and `tuned`, so that its settings and its
 * results name the same one.
 */
const smallModel = "meta-llama/Meta-Llama-3.1-8B-Instruct-Reference";
const largeModel = "Qwen/Qwen2.5-72B-Instruct";

/** The results that a completed training of a model has left in its record. */
const tuned = (id: string, model: string, baseModel: string) => ({
  status: "completed" as const,
  trainingMeta: JSON.stringify({
    t_model_id: model,
    model_id: model,
    t_status: { model: baseModel },
    metrics_imgs: ["loss", "accuracy"].map((name) => `training/${workspaceID}/${id}/${name}.png`),
  }),
});

/**
 * Jobs with the base model "none" get the same numbers for epochs, rate and batch size as the
 * others.
 */
const config = (baseModel: string) => ({
  trainingConfig: JSON.stringify({
    datasetOnly: false,
    baseModel,
    topics: [topicIds.default],
    trainingEpochsRC: 12,
    learningRateRC: 0.0001,
    batchSizeRC: 8,
  }),
});

/**
 * Jobs that use `tuned` take their status from it and must pass it their own id, which becomes
 * part of the image paths, as in `<id>/loss.png`. In the results of the first job, the totals 4
 * and 3 are the lengths of the lists above them, and the counts 96, 171 and 24 occur again in
 * `intents`. That field is JSON inside JSON, so a reader has to parse it twice.
 */
const jobs: (Omit<NewRecord<"TrainingLog">, "workspaceID"> & { id: string })[] = [
  {
    id: trainingIds.intents,
    name: "Order_intents",
    description: "With the letters of spring",
    type: "nlpTraining",
    status: "completed",
    trainingIterations: 30,
    duration: 2640,
    lastActivation: Date.parse(daysAgo(1)),
    ...config("none"),
    trainingMeta: JSON.stringify({
      meta: {
        ners: [
          { name: "ORDER", count: 212 },
          { name: "PERSON", count: 148 },
          { name: "PLACE", count: 61 },
          { name: "ARTICLE", count: 9 },
        ],
        intents: [
          { name: "refund", count: 96 },
          { name: "delivery_status", count: 171 },
          { name: "complaint", count: 24 },
        ],
      },
      totalNers: 4,
      totalntents: 3,
      intents: JSON.stringify([{ count: 96 }, { count: 171 }, { count: 24 }]),
      lastTraining: daysAgo(1),
    }),
    createdAt: daysAgo(1),
  },
  {
    id: trainingIds.firstTry,
    name: "Order_intents_first_try",
    type: "nlpTraining",
    status: "inError",
    ...config("none"),
    createdAt: daysAgo(9),
  },
  {
    id: trainingIds.tone,
    name: "service_tone",
    description: "Writes as the desk writes",
    type: "conversationalTraining",
    duration: 5_460,
    ...config(smallModel),
    ...tuned(trainingIds.tone, "service_tone", smallModel),
    createdAt: daysAgo(6),
  },
  {
    id: trainingIds.letters,
    name: "letters_of_may",
    type: "conversationalTraining",
    status: "datasetReady",
    ...config(largeModel),
    createdAt: daysAgo(2),
  },
  {
    id: trainingIds.angry,
    name: "angry_customers",
    description: "Says first what happens next",
    type: "generativeTraining",
    duration: 9_120,
    ...config(largeModel),
    ...tuned(trainingIds.angry, "angry_customers", largeModel),
    createdAt: daysAgo(40),
  },
  {
    id: trainingIds.stopped,
    name: "letters_of_april",
    type: "conversationalTraining",
    status: "cancelled",
    ...config(smallModel),
    createdAt: daysAgo(31),
  },
];

/**
 * The jobs bring their own ids, but the import logs have none and get the numbers 101 and 102 from
 * `recordsOf`, by their order.
 */
export const trainingSeed: Seed = {
  TrainingLog: jobs.map((job) => ({ ...job, createdBy: userIds.ines, workspaceID })),
  AppLog: [
    { filename: "returns.csv", status: "completed" as const, createdAt: daysAgo(5) },
    { filename: "prices.xlsx", status: "inError" as const, createdAt: daysAgo(5) },
  ].map((log) => ({
    ...log,
    type: "documentImport" as const,
    event: "Import of documents",
    createdBy: userIds.tomas,
    workspaceID,
  })),
};
