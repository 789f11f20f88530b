/** Each option switches the named field of the workspace's `parsingConfig`. The labels are text keys. */
export const NLP_OPTIONS = [
  { id: "IMP_SELF", label: "SelfNLPCaption", logicalPropertyName: "isImplicitSelfEnabled" },
  { id: "SENT_SPLIT", label: "SplitNLPCaption", logicalPropertyName: "isSentenceSplitEnabled" },
] as const;

export const MRC_OPTIONS = [
  { id: "UNI_QA", label: "uniQA", logicalPropertyName: "uniqueAnswer" },
  { id: "BLEND_QA", label: "blenderQA", logicalPropertyName: "qaBlender" },
  { id: "COMMON_KB", label: "knReply", logicalPropertyName: "qaAiKnowledge" },
] as const;

export interface NotificationOption {
  id: string;
  label: string;
  logicalPropertyName: string;
  /** What the notices are about: fine-tuning ("TR"), batch runs ("BT") or consumption ("PR"). */
  type: "TR" | "BT" | "PR";
  showSlider?: boolean;
  sliderPropertyName?: string;
}

/** Each option switches the named field of the workspace's `notificationConfig`. */
export const NOTIFICATION_OPTIONS: readonly NotificationOption[] = [
  {
    id: "NOTIFICATION_ON_TR_COMPLETED",
    label: "Email on completed",
    logicalPropertyName: "emailOnTrainingCompleted",
    type: "TR",
  },
  {
    id: "NOTIFICATION_ON_TR_FAILED",
    label: "Email on failed",
    logicalPropertyName: "emailOnTrainingFailed",
    type: "TR",
  },
  { id: "NOTIFICATION_ON_TR_START", label: "Email on start", logicalPropertyName: "emailOnTrainingStart", type: "TR" },
  {
    id: "NOTIFICATION_ON_BT_COMPLETED",
    label: "Email on completed",
    logicalPropertyName: "emailOnBatchCompleted",
    type: "BT",
  },
  { id: "NOTIFICATION_ON_BT_FAILED", label: "Email on failed", logicalPropertyName: "emailOnBatchFailed", type: "BT" },
  { id: "NOTIFICATION_ON_BT_START", label: "Email on start", logicalPropertyName: "emailOnBatchStart", type: "BT" },
  {
    id: "NOTIFICATION_TO_ALL_USERS",
    label: "Notify all users in workspace",
    logicalPropertyName: "notifyAllUsersInWorkspace",
    type: "TR",
  },
  {
    id: "NOTIFICATION_ON_API_CONSUMPTION",
    label: "Notify consumption",
    logicalPropertyName: "notifyOnThreasholdConsumption",
    type: "PR",
    showSlider: true,
    sliderPropertyName: "notificationThresholdConsumption",
  },
];

/** From this percentage of the plan on, people are told how much is used. */
export const baseThreasholdConsumption = 90;

const download = (id: string, label: string, filename: string, type: string) => ({ id, label, filename, type });

/** The result files of a fine-tuning job. Two types may use the same id, so choose the type first. */
export const DOWNLOAD_OPTIONS = [
  download("NER_DATA", "NER Dataset", "ner_dataset.json", "NLP"),
  download("INTENT_DATA", "Intent Dataset", "intent_dataset.json", "NLP"),
  download("TEST_NER_DATA", "Validation NER Dataset", "ner_test_dataset.json", "NLP"),
  download("TEST_INTENT_DATA", "Validation Intent Dataset", "intent_test_dataset.json", "NLP"),
  download("MODEL", "Model", "model.tar.gz", "NLP"),
  download("META_DATA", "Metadata", "meta.json", "NLP"),
  download("QA_DATA", "Training Dataset", "openai_dataset.jsonl", "QA"),
  download("QA_TEST_DATA", "Validation Dataset", "test_openai_dataset.jsonl", "QA"),
  download("META_DATA", "Metadata", "metrics.json", "QA"),
  download("GN_DATA", "Training Dataset", "genai_dataset.jsonl", "GN"),
  download("GN_TEST_DATA", "Validation Dataset", "test_genai_dataset.jsonl", "GN"),
  download("GN_META_DATA", "Metadata", "metrics.json", "GN"),
  download("CN_DATA", "Training Dataset", "convai_dataset.jsonl", "CN"),
  download("CN_TEST_DATA", "Validation Dataset", "test_convai_dataset.jsonl", "CN"),
  download("CN_META_DATA", "Metadata", "metrics.json", "CN"),
];

export const BATCH_DOWNLOAD_OPTIONS = [
  download("OUTPUT_DATA", "Output", "output.csv", "ALL"),
  download("META_DATA", "Metadata", "metadata.json", "ALL"),
];

const baseModel = (id: string, label: string, maxBatchSize: number) => ({
  id,
  label,
  maxBatchSize,
  type: "conversational",
});

/** The models that can be fine-tuned. */
export const baseModels = [
  baseModel("meta-llama/Meta-Llama-3.1-70B-Instruct-Reference", "Llama 3.1 70B Instruct (Serverless LoRA)", 8),
  baseModel("meta-llama/Meta-Llama-3.1-8B-Instruct-Reference", "Llama 3.1 8B Instruct (Serverless LoRA)", 32),
  baseModel("deepseek-ai/DeepSeek-R1-Distill-Llama-70B", "DeepSeek R1 Distill Llama 70B", 8),
  baseModel("deepseek-ai/DeepSeek-R1-Distill-Qwen-14B", "DeepSeek R1 Distill Qwen 14B", 40),
  baseModel("deepseek-ai/DeepSeek-R1-Distill-Qwen-1.5B", "DeepSeek R1 Distill Llama 1.5B", 40),
  baseModel("meta-llama/Llama-3.3-70B-Instruct-Reference", "Llama 3.3 70B Instruct", 8),
  baseModel("meta-llama/Llama-3.2-3B-Instruct", "Llama 3.2 3B Instruct", 32),
  baseModel("meta-llama/Llama-3.2-1B-Instruct", "Llama 3.2 1B Instruct", 32),
  baseModel("Qwen/Qwen2.5-14B-Instruct", "Qwen 2.5 14B Instruct", 32),
  baseModel("Qwen/Qwen2.5-72B-Instruct", "Qwen 2.5 72B Instruct", 16),
  baseModel("accounts/fireworks/models/qwen2p5-vl-3b-instruct", "Qwen 2.5 VL 3B Instruct", 32),
  baseModel("accounts/fireworks/models/qwen2p5-vl-7b-instruct", "Qwen 2.5 VL 7B Instruct", 32),
  baseModel("accounts/fireworks/models/qwen2p5-vl-32b-instruct", "Qwen 2.5 VL 32B Instruct", 16),
  baseModel("accounts/fireworks/models/qwen2p5-vl-72b-instruct", "Qwen 2.5 VL 72B Instruct", 8),
];
