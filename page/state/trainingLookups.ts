import type { TrainingLog } from "@page/data/model/logs";
import type { Workspace } from "@page/data/model/workspaces";
import { readJson } from "@page/data/records";
import type { AppState, StoredBatchLog } from "./AppState";

export interface TrainingMeta {
  /** The id of the fine-tuned model. */
  t_model_id?: string;
  /** `model` is the base model that was fine-tuned. */
  t_status?: { model?: string };
  /** The id under which the model is served. */
  model_id?: string;
  [result: string]: unknown;
}

export interface ReadTrainingLog extends Omit<TrainingLog, "trainingMeta" | "trainingConfig"> {
  trainingMeta: TrainingMeta | null;
  /** `datasetOnly`: the run built a data set and no model. */
  trainingConfig: { datasetOnly?: boolean; [parameter: string]: unknown } | null;
}

export interface ReadBatchLog extends Omit<StoredBatchLog, "batchMeta" | "batchConfig"> {
  batchMeta: Record<string, unknown> | null;
  batchConfig: Record<string, unknown> | null;
}

/** Parses the JSON text of each record only once, however often the record is looked up. */
function reader<From extends object, To extends object>(read: (record: From) => To) {
  const held = new WeakMap<From, To>();
  return (record: From) => {
    const copy = held.get(record) ?? read(record);
    held.set(record, copy);
    return copy;
  };
}

const readTrainingLog = reader<TrainingLog, ReadTrainingLog>((log) => ({
  ...log,
  trainingMeta: readJson(log.trainingMeta),
  trainingConfig: readJson(log.trainingConfig),
}));

/** The only place where the JSON text of a benchmark run is read. */
export const readBatchLog = reader<StoredBatchLog, ReadBatchLog>((log) => ({
  ...log,
  batchMeta: readJson(log.batchMeta),
  batchConfig: readJson(log.batchConfig),
}));

/** Models that were tuned from these are offered everywhere, others only with the workspace's experimental features. */
const supportedBaseModels = [
  "meta-llama/Meta-Llama-3.1-70B-Instruct-Reference",
  "meta-llama/Meta-Llama-3.1-8B-Instruct-Reference",
  "Qwen/Qwen2.5-14B-Instruct",
  "Qwen/Qwen2.5-72B-Instruct",
];

const planningBaseModels = [
  "meta-llama/Llama-3.3-70B-Instruct-Reference",
  "meta-llama/Meta-Llama-3.1-70B-Instruct-Reference",
  "meta-llama/Meta-Llama-3.1-8B-Instruct-Reference",
  "Qwen/Qwen2.5-72B-Instruct",
];

const byNewest = (a: { _lastChangedAt?: number }, b: { _lastChangedAt?: number }) =>
  (b._lastChangedAt ?? 0) - (a._lastChangedAt ?? 0);

/** The members of `useAppHelpers` that answer questions about training, fine-tuned models and benchmarks. */
export function trainingLookups(state: Readonly<AppState>, getActiveWorkspace: () => Workspace | undefined) {
  const logs = () => (state.trainingLogs ?? []).map(readTrainingLog);
  const completed = () => logs().filter(({ status }) => status === "completed");
  const hasLogOfType = (type: string) => (state.trainingLogs ?? []).some((log) => log.type === type);

  const getTrainingLogsWithModels = (type: string) =>
    completed().filter((log) => log.type === type && !log.trainingConfig?.datasetOnly);

  const newestMeta = (type: string) => getTrainingLogsWithModels(type).sort(byNewest)[0]?.trainingMeta;

  return {
    getTrainingLogsWithModels,
    getLastWorkspaceModelMeta: () => newestMeta("nlpTraining"),
    getLastWorkspaceReadingComprehensionMeta: () => newestMeta("readComprehensionTraining"),
    getLastCompletedTrainingLog: () => completed().sort(byNewest)[0],
    getTrainingLogInfo: (id: string) => logs().find((log) => log.id === id),
    isNLPModelTrained: () => hasLogOfType("nlpTraining"),
    isRCModelTrained: () => hasLogOfType("readComprehensionTraining"),
    isGNModelTrained: () => hasLogOfType("generativeTraining"),

    /** Whether the workspace uses the model that this training run has made. */
    isTrainingLogIdActive(id?: string | null) {
      if (!id) return false;
      const { nlpUrl, qaUrl, gnUrl } = getActiveWorkspace() ?? {};
      if (nlpUrl?.includes(id) || qaUrl?.includes(id)) return true;
      const log = logs().find((candidate) => candidate.id === id && candidate.type === "generativeTraining");
      return !!log?.trainingMeta?.model_id && log.trainingMeta.model_id === gnUrl;
    },

    getActiveTrainingLog(kind: string) {
      const { nlpUrl, qaUrl, gnUrl } = getActiveWorkspace() ?? {};
      if (kind === "nlp") return logs().find(({ id }) => nlpUrl?.includes(id));
      if (kind === "qa") return logs().find(({ id }) => qaUrl?.includes(id));
      if (kind !== "gn") return undefined;
      return logs().find(({ trainingMeta }) => trainingMeta?.model_id && trainingMeta.model_id === gnUrl);
    },

    /** The short name of the training kind, as download requests need it. */
    getTypeFromTrainingType(type: string, routeId = "gn") {
      if (type === "nlpTraining" || type === "nlp") return "NLP";
      if (type === "readComprehensionTraining" || type === routeId) return routeId.toUpperCase();
      if (type === "generativeTraining" || type === "gn") return "GN";
      return type === "conversationalTraining" || type === "cn" ? "CN" : "RC";
    },

    /** The fine-tuned models, as entries for the lists of base models. */
    getFinetunedModels() {
      const offersAll = !!getActiveWorkspace()?.enableExperimentalFeatures;
      return completed().flatMap(({ trainingMeta }) => {
        const id = trainingMeta?.t_model_id;
        const baseModel = trainingMeta?.t_status?.model ?? "";
        if (!id || !(offersAll || supportedBaseModels.includes(baseModel))) return [];
        const plannerAvailable = planningBaseModels.includes(baseModel);
        return {
          id,
          name: id,
          vqOnly: true,
          plannerAvailable,
          preventFunctionCalling: !plannerAvailable,
          dynamicRouting: true,
        };
      });
    },

    getBatchLogInfo(id: string) {
      const log = (state.batchLogs ?? []).find((candidate) => candidate.id === id);
      return log && readBatchLog(log);
    },

    /** The agent's batch runs, the newest first, each with its benchmark. */
    getBenchmarksByAgent: (agentID: string) =>
      (state.batchLogs ?? [])
        .filter((log) => log.agentID === agentID)
        .sort(byNewest)
        .map((log) => ({
          batch: readBatchLog(log),
          benchmark: (state.benchmarks ?? []).find(({ id }) => id === log.benchmarkID),
        })),
  };
}
