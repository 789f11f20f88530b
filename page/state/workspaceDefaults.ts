import { makeGraphQLRequest } from "@page/data/GraphQLClient";
import type { EntityAI } from "@page/data/model/knowledge";
import type { Page } from "@page/data/model/notation";
import type { SubscriptionBaseConfig } from "@page/data/model/workspaces";
import { getSubscriptionBaseConfig, listSubscriptionBaseConfigs } from "@page/data/operations/BaseConfigQueries";
import { withoutDeleted } from "@page/data/records";
import { reservedConfigs } from "./appValues";

/**
 * Loads the configurations for new workspaces. When this fails, no workspace can be created, but everything else works.
 */
export async function loadBaseConfigs() {
  try {
    const { data } = await makeGraphQLRequest<{ listSubscriptionBaseConfigs: Page<SubscriptionBaseConfig> }>({
      query: listSubscriptionBaseConfigs,
    });
    reservedConfigs({
      ...reservedConfigs(),
      workspaceBaseConfigs: withoutDeleted(data.listSubscriptionBaseConfigs.items),
    });
  } catch (error) {
    console.error("Error loading the base configurations:", error);
  }
}

/** The defaults of a new workspace, and small conversions. */
export const workspaceDefaults = {
  /** The platform's configurations for a new workspace of this domain. They are in the answer's `planConfig`. */
  async getBaseWorkspaceConfig(domain = "default") {
    const configs = reservedConfigs()?.workspaceBaseConfigs;
    if (!configs) throw new Error("No configuration data found");
    const config = configs.find(({ planConfig }) => planConfig?.domain === domain) ?? configs[0];
    if (!config) throw new Error("No base config found");
    return makeGraphQLRequest<{ getSubscriptionBaseConfig: SubscriptionBaseConfig | null }>({
      query: getSubscriptionBaseConfig,
      variables: { id: config.id },
    });
  },

  generateBaseWorkspaceTrainingConfig: () => ({
    enableManagedSpotTraining: false,
    includeReadComprehensionDataInTraining: true,
    patienceNLP: 1600,
    maxQueueWaitTime: 360,
    maxStepsNLP: 40000,
    trainingEpochsNLP: 200,
    learningRateNLP: 0.001,
    datasetTestSizeThresholdNLP: 50,
    learningRateRC: 0.01,
    trainingEpochsRC: 20,
    trainingIterations: 5,
    batchSizeNLP: 8,
    batchSizeRC: 8,
    testSizeRC: 0.2,
    testSizeNLP: 0.2,
    maxRuntimeWaitTime: 86400,
    maxRuntime: 86400,
    generateDockerImageForRCengine: false,
    generateDockerImageForNLPengine: false,
    emailsListForTrainingConfirmation: [] as string[],
  }),

  generateWorkspaceParsingConfig: () => ({
    answerAsNER: true,
    answerByParagraph: false,
    isImplicitSelfEnabled: false,
    isSentenceSplitEnabled: false,
    questionsLimit: 10,
    uniqueAnswer: true,
  }),

  generateWorkspaceNotificationConfig: () => ({
    emailOnTrainingCompleted: true,
    emailOnTrainingFailed: true,
    emailOnTrainingStart: false,
    notifyAllUsersInWorkspace: false,
    notificationThresholdConsumption: 90,
    notifyOnThreasholdConsumption: true,
    emailsList: [] as string[],
  }),

  /** Turns entities into entries for pickers. */
  generateAdaptedTopics: (entities: readonly (EntityAI | null | undefined)[]) =>
    entities.flatMap((entity) => (entity ? { ...entity, name: entity.label, category: entity.type } : [])),
};

const unused = { requests: 0, words: 0, tokens: 0, sentences: 0 };

/** The usage counters with which a new workspace starts. */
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
