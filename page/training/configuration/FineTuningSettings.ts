import type { Workspace } from "@page/data/model/workspaces";
import { trainingDefaults } from "@page/state/trainingDefaults";

/**
 * The settings for fine-tuning. One modal fills some of them for a new job, and another the rest for the training on
 * its data set.
 */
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
  /** The family of models that has this layer. */
  family: "all" | "mistral" | "other";
}

const layersOf = (family: LoraLayer["family"], ids: string[]) => ids.map((id): LoraLayer => ({ id, family }));

export const LORA_LAYER_OPTIONS: readonly LoraLayer[] = [
  ...layersOf("all", ["k_proj"]),
  ...layersOf("mistral", ["w2", "w1", "gate", "w3"]),
  ...layersOf("all", ["o_proj", "q_proj", "v_proj", "up_proj"]),
  ...layersOf("other", ["down_proj", "gate_proj"]),
];

/**
 * The first settings for a training on a job's data set. For these parameters the workspace's own values are never
 * used.
 */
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
