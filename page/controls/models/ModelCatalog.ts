/** A model in a drop-down. The tables here hold the platform's own models; providers and fine-tuning add more. */
export interface ModelCatalogEntry {
  name: string;
  /**
   * The name under which agents store the model and the platform knows it. A model that is in several tables may have a
   * different label in each.
   */
  id: string;
  /** The model can plan for an Orchestrator, drive a desktop and review benchmark runs. */
  plannerAvailable?: boolean;
  /** Only the platform's own provider serves this model. */
  vqOnly?: boolean;
  /** An agent with dynamic routing may hand questions to this model. */
  dynamicRouting?: boolean;
  /** The model thinks before it answers. The agent's settings say how much. */
  reasoner?: boolean;
  /** The highest token limit that an agent may set. Without it the highest is 8192. */
  maxTokens?: number;
  preventFunctionCalling?: boolean;
}

/** Models that can call functions. */
export const _functionCallingModels: readonly ModelCatalogEntry[] = [
  { name: "VQ Drevant", id: "drevant", plannerAvailable: true },
  { name: "VQ Drevant 1.5 Thinking", id: "drevant_15", plannerAvailable: true },
  { name: "VQ Plivara", id: "plivara", plannerAvailable: true },
  { name: "VQ Plivara 1.5 Thinking", id: "plivara_15", plannerAvailable: true },
  { name: "DeepSeek V3.1", id: "deepseek-ai/DeepSeek-V3.1", plannerAvailable: true },
  { name: "GPT OSS 120b", id: "openai/gpt-oss-120b", plannerAvailable: true },
  { name: "GPT OSS 20b", id: "openai/gpt-oss-20b", plannerAvailable: false },
  { name: "GLM 4.5", id: "z/glm-4p5", plannerAvailable: true },
  { name: "Kimi 2", id: "kimi-k2-instruct", plannerAvailable: true },
  { name: "Qwen 3 235b", id: "Qwen/Qwen3-235B-Instruct", plannerAvailable: true },
  { name: "Qwen 3 32b", id: "qwen/qwen3-32b", plannerAvailable: false },
  { name: "Qwen 2.5 72b", id: "Qwen/Qwen2.5-72B-Instruct-Turbo", plannerAvailable: true },
  { name: "DeepSeek V3-0324", id: "deepseek-ai/DeepSeek-V3", plannerAvailable: true },
  { name: "Mistral Small 3", id: "mistralai/Mistral-Small-24B-Instruct-2501", plannerAvailable: true },
  { name: "Llama 4 Maverick", id: "meta-llama/Llama-4-Maverick", plannerAvailable: true },
  { name: "Llama 4 Scout", id: "meta-llama/Llama-4-Scout", plannerAvailable: true },
  { name: "Llama 3.3 70b", id: "meta-llama/Llama-3.3-70B-Instruct-Turbo", plannerAvailable: true },
  { name: "Llama 3.1 8b", id: "meta-llama/Meta-Llama-3.1-8B-Instruct-Turbo", plannerAvailable: false },
  { name: "Llama 3.1 70B", id: "meta-llama/Meta-Llama-3.1-70B-Instruct-Turbo", plannerAvailable: false },
  { name: "Llama 3.1 Nemotron 70B", id: "nvidia/Llama-3.1-Nemotron-70B-Instruct-HF", plannerAvailable: true },
  { name: "Llama 3.1 405b (Deprecated)", id: "meta-llama/Meta-Llama-3.1-405B-Instruct-Turbo", plannerAvailable: false },
];

/** Models that can answer. */
export const _baseModels: readonly ModelCatalogEntry[] = [
  { name: "VQ Drevant", id: "drevant", vqOnly: true, dynamicRouting: true },
  {
    name: "VQ Drevant 1.5 Thinking",
    id: "drevant_15",
    vqOnly: true,
    dynamicRouting: true,
    reasoner: true,
    maxTokens: 32000,
  },
  { name: "VQ Plivara", id: "plivara", vqOnly: true, dynamicRouting: true },
  {
    name: "VQ Plivara 1.5 Thinking",
    id: "plivara_15",
    vqOnly: true,
    dynamicRouting: true,
    reasoner: true,
    maxTokens: 32000,
  },
  { name: "Dynamic model routing", id: "dynamic", vqOnly: true },
  { name: "DeepSeek V3.1", id: "deepseek-ai/DeepSeek-V3.1", dynamicRouting: false, reasoner: true, maxTokens: 32000 },
  { name: "GPT OSS 120b", id: "openai/gpt-oss-120b", reasoner: true, maxTokens: 32000 },
  { name: "GPT OSS 20b", id: "openai/gpt-oss-20b", reasoner: true, maxTokens: 32000 },
  { name: "GLM 4.5", id: "z/glm-4p5", reasoner: true, maxTokens: 32000 },
  { name: "Kimi 2", id: "kimi-k2-instruct", maxTokens: 32000 },
  { name: "Qwen 3 Coder 480b", id: "Qwen/Qwen3-Coder-480B-Instruct", reasoner: true, maxTokens: 32000 },
  { name: "Llama 4 Maverick", id: "meta-llama/Llama-4-Maverick", dynamicRouting: true, maxTokens: 32000 },
  { name: "Llama 4 Scout", id: "meta-llama/Llama-4-Scout", dynamicRouting: true, maxTokens: 32000 },
  { name: "Llama 3.3 70b", id: "meta-llama/Llama-3.3-70B-Instruct-Turbo", dynamicRouting: true, maxTokens: 32000 },
  { name: "Qwen 3 235b", id: "Qwen/Qwen3-235B-Instruct", dynamicRouting: true, reasoner: true, maxTokens: 32000 },
  { name: "Qwen 3 32b", id: "qwen/qwen3-32b", dynamicRouting: false, reasoner: true, maxTokens: 32000 },
  { name: "Qwen 3 30b", id: "Qwen/Qwen3-30B-Instruct", dynamicRouting: true, reasoner: true, maxTokens: 32000 },
  { name: "Qwen 2.5 Coder 32b", id: "Qwen/Qwen2.5-Coder-32B-Instruct", dynamicRouting: true },
  { name: "Qwen 2.5 72b", id: "Qwen/Qwen2.5-72B-Instruct-Turbo", dynamicRouting: true },
  { name: "Qwen 2.5 7b", id: "Qwen/Qwen2.5-7B-Instruct-Turbo" },
  { name: "DeepSeek R1-0528", id: "deepseek-ai/DeepSeek-R1", dynamicRouting: true, reasoner: true },
  {
    name: "DeepSeek R1 - Llama 3.3 70b Distill",
    id: "deepseek-ai/DeepSeek-R1-Distill-Llama-70B",
    dynamicRouting: true,
    reasoner: true,
  },
  { name: "DeepSeek R1 - Qwen 14b Distill", id: "deepseek-ai/DeepSeek-R1-Distill-Qwen-14B", reasoner: true },
  { name: "DeepSeek R1 - Qwen 1.5b Distill", id: "deepseek-ai/DeepSeek-R1-Distill-Qwen-1.5B", reasoner: true },
  { name: "DeepSeek V3-0324", id: "deepseek-ai/DeepSeek-V3", dynamicRouting: true, maxTokens: 32000 },
  { name: "Llama 3.2 90b", id: "meta-llama/Llama-3.2-90B-Vision-Instruct-Turbo" },
  { name: "Llama 3.1 70b", id: "meta-llama/Meta-Llama-3.1-70B-Instruct-Turbo" },
  { name: "Llama 3.2 11b", id: "meta-llama/Llama-3.2-11B-Vision-Instruct-Turbo" },
  { name: "Llama 3.1 8b", id: "meta-llama/Meta-Llama-3.1-8B-Instruct-Turbo", dynamicRouting: true },
  { name: "Llama 3.2 3b", id: "meta-llama/Llama-3.2-3B-Instruct-Turbo" },
  { name: "Llama 3.1 Nemotron 70b", id: "nvidia/Llama-3.1-Nemotron-70B-Instruct-HF", dynamicRouting: true },
  { name: "Mistral Small 3", id: "mistralai/Mistral-Small-24B-Instruct-2501" },
  { name: "Qwen 2 72b (Deprecated)", id: "Qwen/Qwen2-72B-Instruct" },
  { name: "Mistral 7b v0.1 (Deprecated)", id: "mistralai/Mistral-7B-Instruct-v0.1" },
  { name: "Mistral 7b v0.2 (Deprecated)", id: "mistral.mistral-7b-instruct-v0:2" },
  { name: "Mistral 7b v0.3 (Deprecated)", id: "mistralai/Mistral-7B-Instruct-v0.3" },
  { name: "Mixtral 8x7b (Deprecated)", id: "mistral.mixtral-8x7b-instruct-v0:1" },
  { name: "Mixtral 8x22b (Deprecated)", id: "mistralai/Mixtral-8x22B-Instruct-v0.1" },
  { name: "Gemma 2 9b (Deprecated)", id: "google/gemma-2-9b-it" },
  { name: "Gemma 2 27b (Deprecated)", id: "google/gemma-2-27b-it" },
  { name: "Llama 3.1 405b (Deprecated)", id: "meta-llama/Meta-Llama-3.1-405B-Instruct-Turbo" },
  { name: "QwQ-32b (Deprecated)", id: "Qwen/QwQ-32B", dynamicRouting: true, reasoner: true },
];

/** Models that can read images. */
export const visionModels: readonly ModelCatalogEntry[] = [
  { name: "Drevant vision", id: "drevant", vqOnly: true },
  { name: "Llama 4 Maverick vision", id: "meta-llama/Llama-4-Maverick" },
  { name: "Llama 4 Scout vision", id: "meta-llama/Llama-4-Scout" },
  { name: "Llama 3.2 11b vision", id: "meta-llama/Llama-3.2-11B-Vision-Instruct-Turbo" },
  { name: "Llama 3.2 90b vision", id: "meta-llama/Llama-3.2-90B-Vision-Instruct-Turbo" },
  { name: "Qwen 2 72b vision", id: "Qwen/Qwen2-VL-72B-Instruct" },
];
