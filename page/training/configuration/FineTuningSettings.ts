import type { Workspace } from "@page/data/model/workspaces";
import { AppConstants } from "@page/state/AppConstants";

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
  learningRateRC: AppConstants.learningRateRC,
  datasetTestSizeThresholdRC: AppConstants.datasetTestSizeThresholdRC,
  testSizeRC: AppConstants.testSizeRC,
  trainingEpochsRC: AppConstants.baseTrainingRCEpochs,
  batchSizeRC: AppConstants.batchSizeRC,
  loraRRC: AppConstants.loraR,
  loraAlphaRC: AppConstants.loraAlpha,
  loraDropoutRC: AppConstants.loraDropout,
  evaluationNumberRC: AppConstants.evaluationNumber,
  loraLayersRC: AppConstants.loraLayers,
  trainOnInputsRC: AppConstants.trainOnInputs,
  warmUpLearningRateRC: AppConstants.warmUpLearningRate,
  peakLearningRateRC: AppConstants.peakLearningRate,
  checkpointsNumberRC: AppConstants.checkpointsNumber,
  datasetOnly: false,
});
