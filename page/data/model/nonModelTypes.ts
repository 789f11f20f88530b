/*
 * Describes the structured values that records hold inside themselves, such as the schedule of a
 * cron job or the questions of a benchmark. These values have no keys and get no version fields.
 * `nonModelType` returns its argument unchanged, while `ValuesOf` turns the same text into the
 * interface. Definitions refer to each other by name in text, so their order doesn't matter. The
 * notation takes its type names from the values exported here, so renaming a const breaks every
 * field text that names it.
 */
import { nonModelType, type ValuesOf } from "./notation";

/**
 * `Int` and `Float` both become `number`, so the compiler accepts 2.5 for `batchSizeNLP` although
 * a GraphQL `Int` must be whole.
 */
export const TrainingConfig = nonModelType({
  trainingIterations: "Int",
  trainingIterationsNLP: "Int",
  trainingIterationsRC: "Int",
  trainingEpochsNLP: "Int",
  trainingEpochsRC: "Int",
  trainingEpochsGN: "Int",
  maxStepsNLP: "Int",
  patienceNLP: "Int",
  learningRateNLP: "Float",
  learningRateRC: "Float",
  testSizeNLP: "Float",
  testSizeRC: "Float",
  batchSizeNLP: "Int",
  batchSizeRC: "Int",
  datasetTestSizeThresholdNLP: "Int",
  datasetTestSizeThresholdRC: "Int",
  learningRateGN: "Float",
  testSizeGN: "Float",
  batchSizeGN: "Int",
  datasetTestSizeThresholdGN: "Int",
  enableManagedSpotTraining: "Boolean",
  maxRuntimeWaitTime: "Int",
  maxRuntime: "Int",
  includeReadComprehensionDataInTraining: "Boolean",
  generateDockerImageForRCengine: "Boolean",
  generateDockerImageForNLPengine: "Boolean",
  generateDockerImageForGNengine: "Boolean",
  emailsListForTrainingConfirmation: "[String]",
  maxQueueWaitTime: "Int",
});
/**
 * No field is marked "!", so even `{}` is a valid value and readers need their own fallback for
 * each field.
 */
export interface TrainingConfig extends ValuesOf<typeof TrainingConfig> {}

/**
 * Several settings come twice, with and without the `qa` prefix, as `temperature` and
 * `qaTemperature`. They are independent fields: setting one leaves the other as it was.
 */
export const ParsingConfig = nonModelType({
  questionsLimit: "Int",
  answerAsNER: "Boolean",
  answerByParagraph: "Boolean",
  uniqueAnswer: "Boolean",
  isSentenceSplitEnabled: "Boolean",
  isImplicitSelfEnabled: "Boolean",
  temperature: "Float",
  maxTokens: "Int",
  topP: "Float",
  topK: "Int",
  qaDocTopK: "Int",
  frequencyPenalty: "Float",
  presencePenalty: "Float",
  qaTopP: "Float",
  qaTopK: "Int",
  qaMaxTokens: "Int",
  qaTemperature: "Float",
  qaFrequencyPenalty: "Float",
  qaPresencePenalty: "Float",
  qaReplyOutsidePassage: "Boolean",
  qaAiKnowledge: "Boolean",
  qaInhibitionPassage: "String",
  qaEnhancementPassage: "String",
  qaRole: "String",
  qaDefaultAnswer: "String",
  qaStopSequence: "String",
  stopSequence: "String",
  stopPrompt: "String",
  qaExamples: "[QA]",
  qaBlender: "Boolean",
  agcEnabled: "Boolean",
});
/**
 * `qaExamples` is inferred as `QA[]`, because `ValueOf` strips the brackets and looks the name up
 * among the exports here.
 */
export interface ParsingConfig extends ValuesOf<typeof ParsingConfig> {}

export const QA = nonModelType({
  question: "String",
  answer: "String",
});
export interface QA extends ValuesOf<typeof QA> {}

/**
 * The threshold and its switch are separate nullable fields, so the switch can be on while
 * `notificationThresholdConsumption` is null.
 */
export const NotificationConfig = nonModelType({
  emailsList: "[String]",
  emailOnTrainingCompleted: "Boolean",
  emailOnBatchCompleted: "Boolean",
  emailOnBatchFailed: "Boolean",
  emailOnBatchStart: "Boolean",
  emailOnTrainingFailed: "Boolean",
  emailOnTrainingStart: "Boolean",
  notifyAllUsersInWorkspace: "Boolean",
  notifyOnThreasholdConsumption: "Boolean",
  notificationThresholdConsumption: "Float",
});
export interface NotificationConfig extends ValuesOf<typeof NotificationConfig> {}

/**
 * The two strategies are neither scalars nor types of this file; their names resolve to
 * enumerations, so only the listed values compile. Nothing in the type keeps a minimum below its
 * maximum.
 */
export const EmbeddingConfig = nonModelType({
  maxChunkWords: "Int",
  maxOverlapSentences: "Int",
  chunkingStrategy: "ChunkingStrategy",
  imageExtractionStrategy: "ExtractionStrategy",
  minImageWidth: "Int",
  minImageHeight: "Int",
  aspectRatioMin: "Float",
  aspectRatioMax: "Float",
});
export interface EmbeddingConfig extends ValuesOf<typeof EmbeddingConfig> {}

/**
 * `topics` is JSON text, whereas `styles`, `domains` and `scopes` are real lists. Only `topics`
 * needs parsing.
 */
export const CustomGenerationConfig = nonModelType({
  styles: "[String]",
  domains: "[String]",
  scopes: "[String]",
  prompts: "[Prompt]",
  hasTopicsContext: "Boolean",
  topics: "AWSJSON",
  docTopK: "Int",
  topK: "Int",
  blender: "Boolean",
  mode: "GenerationMode",
  aiKnowledge: "Boolean",
  compressor: "Boolean",
});
export interface CustomGenerationConfig extends ValuesOf<typeof CustomGenerationConfig> {}

/**
 * `CustomPrompt` has these same five fields with the same types, besides an id, a workspace and
 * others. A prompt here is a value inside a configuration and has no id to refer to it by.
 */
export const Prompt = nonModelType({
  type: "String",
  label: "String",
  promptLength: "Int",
  promptPlaceholder: "String",
  interpolationString: "String",
});
export interface Prompt extends ValuesOf<typeof Prompt> {}

export const CustomQaConfig = nonModelType({
  roles: "[QaRole]",
});
/**
 * `{}`, `{ roles: null }` and `{ roles: [] }` are all valid, so a reader must treat the three as
 * possible forms of "no roles".
 */
export interface CustomQaConfig extends ValuesOf<typeof CustomQaConfig> {}

/** An answering role; its fields mean what those of `Agent` mean. */
export const QaRole = nonModelType({
  type: "String",
  label: "String!",
  description: "String",
  interpolationString: "String!",
  emoji: "String",
  color: "String",
  isDefault: "Boolean",
  hasMemory: "Boolean",
  hasTopicsContext: "Boolean",
  allowedTopics: "AWSJSON",
  defaultAnswer: "String",
  stopSequence: "String",
  enhancementPassage: "String",
  inhibitionPassage: "String",
  pertinencePassage: "String",
  goals: "String!",
  qaUrl: "String",
  topK: "Int",
  mode: "ChatMode",
  charting: "Boolean",
  summarisation: "Boolean",
  compressor: "Boolean",
  docTopK: "Int",
  maxHistory: "Int",
  maxTokens: "Int",
  topicEnhancer: "Boolean",
  maxTopics: "Int",
  blender: "Boolean",
  temperature: "Float",
  version: "Int",
  subject: "String",
});
/**
 * Only `label`, `interpolationString` and `goals` are sure to be present. `type` may be null, so
 * it can't serve as a key without a check.
 */
export interface QaRole extends ValuesOf<typeof QaRole> {}

/**
 * Each method has its own counters, and both the group and each count in it may be null. Reading
 * one takes two steps of care, as in `consumption.chatter?.tokens ?? 0`.
 */
export const AiWorkspaceConsumption = nonModelType({
  generator: "ApiMethodConsumption",
  questioner: "ApiMethodConsumption",
  translator: "ApiMethodConsumption",
  answerer: "ApiMethodConsumption",
  parser: "ApiMethodConsumption",
  tokenizer: "ApiMethodConsumption",
  embedder: "ApiMethodConsumption",
  detector: "ApiMethodConsumption",
  chatter: "ApiMethodConsumption",
  planner: "ApiMethodConsumption",
  lastUpdate: "AWSDateTime",
  requestsLast30Minutes: "Int",
  requestsLast24Hours: "Int",
});
export interface AiWorkspaceConsumption extends ValuesOf<typeof AiWorkspaceConsumption> {}

export const ApiMethodConsumption = nonModelType({
  requests: "Int",
  words: "Int",
  tokens: "Int",
  sentences: "Int",
  apiRequests: "Int",
});
export interface ApiMethodConsumption extends ValuesOf<typeof ApiMethodConsumption> {}

/**
 * `status` is free text and not an enumeration, so the compiler won't catch a misspelt value.
 */
export const ChatStatus = nonModelType({
  status: "String",
  lastUpdated: "AWSDateTime",
});
export interface ChatStatus extends ValuesOf<typeof ChatStatus> {}

/**
 * `hour` and `minute` carry no time zone; `timezone` is a field of the `CronJob` that holds the
 * schedule. The type doesn't tie `frequency` to the fields that go with it, so any combination
 * compiles.
 */
export const CronSchedule = nonModelType({
  frequency: "CronJobFrequency",
  interval: "Int",
  cronExpression: "String",
  dayOfWeek: "Int",
  dayOfMonth: "Int",
  hour: "Int",
  minute: "Int",
  startDate: "AWSDateTime",
  endDate: "AWSDateTime",
});
export interface CronSchedule extends ValuesOf<typeof CronSchedule> {}

/**
 * `inputParameters` and `webhookHeaders` are JSON text: pass them through `JSON.stringify`, since
 * a plain object doesn't compile.
 */
export const CronExecutionConfig = nonModelType({
  timeout: "Int",
  maxDuration: "Int",
  priority: "String",
  inputParameters: "AWSJSON",
  outputFormat: "String",
  webhookUrl: "String",
  webhookHeaders: "AWSJSON",
});
export interface CronExecutionConfig extends ValuesOf<typeof CronExecutionConfig> {}

/**
 * `communicationServiceID` is just a string to the compiler, which can't tell whether such a
 * service exists.
 */
export const CronNotificationConfig = nonModelType({
  onSuccess: "Boolean",
  onFailure: "Boolean",
  onStart: "Boolean",
  emailRecipients: "[String]",
  communicationServiceID: "ID",
});
export interface CronNotificationConfig extends ValuesOf<typeof CronNotificationConfig> {}

/**
 * Zero and null are different values here. Use `??` for a default, because `||` would also replace
 * a `maxRetries` of 0.
 */
export const CronRetryConfig = nonModelType({
  maxRetries: "Int",
  retryInterval: "Int",
  backoffMultiplier: "Float",
  maxRetryInterval: "Int",
});
export interface CronRetryConfig extends ValuesOf<typeof CronRetryConfig> {}

/**
 * An item has no id, so only its position in `Benchmark.questions` identifies it.
 */
export const BenchmarkItem = nonModelType({
  type: "String",
  question: "String",
  answer: "String",
  reasoning: "String",
  context: "String",
  images: "[String]",
  files: "[String]",
});
export interface BenchmarkItem extends ValuesOf<typeof BenchmarkItem> {}

/** The configurations of a new workspace of one domain; "default" is the general one. */
export const PlanConfig = nonModelType({
  domain: "String",
  parsingConfig: "ParsingConfig",
  notificationConfig: "NotificationConfig",
  trainingConfig: "TrainingConfig",
});
/**
 * Types nest through the names: `parsingConfig` resolves to `ParsingConfig`, whose `qaExamples`
 * resolves to `QA[]`. Each level may be null, hence
 * `plan.parsingConfig?.qaExamples?.[0]?.question`.
 */
export interface PlanConfig extends ValuesOf<typeof PlanConfig> {}

/** A member of a workspace. */
export const UserWorkspace = nonModelType({
  id: "ID!",
  username: "String",
  user_email: "String",
});
export interface UserWorkspace extends ValuesOf<typeof UserWorkspace> {}

/** How far a document of the knowledge hub is embedded. */
export const Document = nonModelType({
  id: "String!",
  embedding_status: "String",
  completion_percentage: "Float",
});
/**
 * The DOM library has a global type of this name too. Without the import, code in a browser
 * project refers to that one.
 */
export interface Document extends ValuesOf<typeof Document> {}

/** The fields of a chat that the planner changes. */
export const MinimalChatUpdate = nonModelType({
  id: "ID!",
  isAIReplying: "Boolean",
  activeMessageForAI: "ID",
});
/**
 * `ValuesOf` adds no version fields, so `_version` isn't part of this type.
 */
export interface MinimalChatUpdate extends ValuesOf<typeof MinimalChatUpdate> {}

/** What `Chat.channelSettings` holds as JSON text. */
export const ChannelSettings = nonModelType({
  sms: "ChannelConfig",
  whatsapp: "ChannelConfig",
  email: "ChannelConfig",
});
/**
 * Parse the text first; any channel may then be absent.
 */
export interface ChannelSettings extends ValuesOf<typeof ChannelSettings> {}

export const ChannelConfig = nonModelType({
  isEnabled: "Boolean",
  recipient: "String",
  providerID: "ID",
});
export interface ChannelConfig extends ValuesOf<typeof ChannelConfig> {}

/**
 * `id` is optional here, unlike in `Document`, and the fields take plain values, not comparison
 * objects.
 */
export const ModelDocumentFilterInput = nonModelType({
  id: "ID",
  embedding_status: "String",
  completion_percentage: "Float",
});
export interface ModelDocumentFilterInput extends ValuesOf<typeof ModelDocumentFilterInput> {}
