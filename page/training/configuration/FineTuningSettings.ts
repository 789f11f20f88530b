import type { Workspace } from "@page/data/model/workspaces";
import { trainingDefaults } from "@page/state/trainingDefaults";

/** What the windows of a fine-tuning fill in: first for a new job, then for the training on its data set. */
export interface FineTuningSettings {
  datasetOnly: false;
  name?: string;
  description?: string;
  baseModel?: string;
  loraLayersRC?: LoraLayer[] | null;
  trainOnInputsRC?: unknown;
  [parameter: string]: unknown;
}

export interface LoraLayer {
  id: string;
  /** The models that have it. */
  family: "all" | "mistral" | "other";
}

const layersOf = (family: LoraLayer["family"], ids: string[]) => ids.map((id): LoraLayer => ({ id, family }));

export const LORA_LAYER_OPTIONS: readonly LoraLayer[] = [
  ...layersOf("all", ["k_proj"]),
  ...layersOf("mistral", ["w2", "w1", "gate", "w3"]),
  ...layersOf("all", ["o_proj", "q_proj", "v_proj", "up_proj"]),
  ...layersOf("other", ["down_proj", "gate_proj"]),
];

/** What the training on a job's data set starts from. It never takes the workspace's own values for these. */
export const firstTrainingSettings = (workspace?: Workspace): FineTuningSettings => ({
  ...workspace?.trainingConfig,
  learningRateRC: trainingDefaults.learningRateRC,
  datasetTestSizeThresholdRC: trainingDefaults.datasetTestSizeThresholdRC,
  testSizeRC: trainingDefaults.testSizeRC,
  trainingEpochsRC: trainingDefaults.baseTrainingRCEpochs,
  batchSizeRC: trainingDefaults.batchSizeRC,
  loraRRC: trainingDefaults.loraR,
  loraAlphaRC: trainingDefaults.loraAlpha,
  loraDropoutRC: trainingDefaults.loraDropout,
  evaluationNumberRC: trainingDefaults.evaluationNumber,
  loraLayersRC: trainingDefaults.loraLayers,
  trainOnInputsRC: trainingDefaults.trainOnInputs,
  warmUpLearningRateRC: trainingDefaults.warmUpLearningRate,
  peakLearningRateRC: trainingDefaults.peakLearningRate,
  checkpointsNumberRC: trainingDefaults.checkpointsNumber,
  datasetOnly: false,
});
