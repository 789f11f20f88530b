import { notificationConfig } from "@kit/windows/toast/toastSettings";
import { HostConfig } from "@page/session/EnvironmentConfig";
import { baseTopics, generateBaseIntentsFromBaseModel } from "./baseEntities";
import { defaultModerations } from "./defaultModerations";
import { initialWorkspaceValues, onboardingData, workspaceCreationData } from "./formDefinitions";
import { layoutSizes } from "./layoutSizes";
import * as optionTables from "./optionTables";
import { mapKeysToNames } from "./trainingKinds";

/** What is the same for everybody, everywhere and always. */
export const AppConstants = {
  ...layoutSizes,
  /** Milliseconds of quiet after the last edit before a live document is saved. */
  saveTimer: 2000,
  isShowRequestEnabled: false,
  isAIQuestionsEnabled: false,
  /** Chats without a name were started by programs. */
  showProgrammaticChats: false,
  showCost: false,
  config: { testAnExample: { isCategoriesAndToolbarVisibile: false } },
  supportUrl: HostConfig.DOCUMENTATION_URL,
  supportDomain: HostConfig.HELP_PAGES_ENDPOINT,
  notificationConfig,
  availableLanguages: [
    { id: "en", name: "English" },
    { id: "it", name: "Italian" },
    { id: "nl", name: "Dutch" },
  ],

  // What generation starts with.
  temperature: 0.3,
  topP: 1,
  maxTokens: 800,
  frequencyPenalty: 0.5,
  presencePenalty: 0.5,
  qaDocTopK: 4,
  questionsLimit: 10,

  // What the fine-tuning forms start with. A new workspace has a configuration of its own.
  maxQueueWaitTime: 180,
  maxStepsNLP: 40000,
  patienceNLP: 1600,
  baseTrainingNLPEpochs: 200,
  baseTrainingRCEpochs: 20,
  baseTrainingGNEpochs: 4,
  learningRateNLP: 0.0001,
  learningRateRC: 0.0001,
  learningRatGN: 0.0001,
  testSizeNLP: 0.1,
  testSizeRC: 0.1,
  testSizeGN: 0.1,
  datasetTestSizeThresholdNLP: 200,
  datasetTestSizeThresholdRC: 200,
  datasetTestSizeThresholdGN: 200,
  batchSizeRC: 8,
  loraR: 8,
  loraAlpha: 8,
  loraDropout: 0.1,
  loraLayers: null,
  evaluationNumber: 20,
  checkpointsNumber: 1,
  peakLearningRate: 0,
  warmUpLearningRate: 0,
  dpoBetaGN: 0.1,
  trainOnInputs: "auto",

  ...optionTables,
  baseThreasholdConsumption: 90,
  defaultModerations,
  generateBaseIntentsFromBaseModel,
  baseTopics,
  mapKeysToNames,
  onboardingData,
  workspaceCreationData,
  initialWorkspaceValues,
} as const;

const unused = { requests: 0, words: 0, tokens: 0, sentences: 0 };

/** The usage counters of a new workspace. */
export const defaultConsumptionObject = {
  generator: { ...unused, apiRequests: 0 },
  questioner: { ...unused, apiRequests: 0 },
  translator: { ...unused, apiRequests: 0 },
  answerer: { ...unused, apiRequests: 0 },
  parser: { ...unused, apiRequests: 0 },
  tokenizer: { ...unused, apiRequests: 0 },
  embedder: { ...unused, apiRequests: 0 },
  detector: unused,
  chatter: { ...unused, apiRequests: 0 },
  lastUpdate: null,
};
