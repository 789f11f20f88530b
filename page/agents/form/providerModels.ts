import { modelsAvailable } from "@page/controls/localModel/modelsAvailable";
import { _baseModels, _functionCallingModels, type ModelCatalogEntry } from "@page/controls/models/ModelCatalog";
import type { Hosting } from "@page/data/model/agents";
import type { HostingType } from "@page/data/model/enumerations";
import type { AgentValues } from "./AgentValues";

/** What a model is needed for. "functionCalling" includes planning, reviewing and driving a desktop. */
export type Role = "answering" | "functionCalling";

/** What the lists of models are made of. */
export interface ModelSources {
  hostings: readonly Hosting[];
  fineTunedModels: readonly ModelCatalogEntry[];
}

const providerTypes: Record<Role, readonly HostingType[]> = {
  answering: [
    "together",
    "replicate",
    "groq",
    "ollama",
    "openai",
    "azure_openai",
    "anthropic",
    "google",
    "aws",
    "local",
  ],
  functionCalling: ["together", "azure_openai", "aws", "groq"],
};

/** The platform itself, which has no record as a provider. */
export const ownProvider = { name: "Velquora", id: "vq" };

/** Agents store a provider's name, so the name is the id in this list. */
export function buildProviderOptions(role: Role, hostings: readonly Hosting[], isLocalModelMode: boolean) {
  const types = providerTypes[role].filter((type) => type !== "ollama" || isLocalModelMode);
  const providers = types.flatMap((type) => hostings.filter((hosting) => hosting.type === type));
  return [ownProvider, ...providers.map(({ name }) => ({ name, id: name }))];
}

const groqModels = [
  { name: "Llama 3.1 8b", id: "llama-3.1-8b-instant" },
  { name: "Llama 3.1 70b", id: "llama-3.1-70b-versatile" },
  { name: "Llama 3.3 70b", id: "llama-3.3-70b-specdec" },
  { name: "QwQ-32B-Groq", id: "qwen-qwq-32b" },
  { name: "DeepSeek R1-Groq - Llama 3.3 70b Distill", id: "deepseek-r1-distill-llama-70b-specdec" },
];

/** The models that each type of provider is known to serve. The models that a provider's record names follow them. */
const knownModels: Record<Role, { [Type in HostingType]?: readonly ModelCatalogEntry[] }> = {
  answering: {
    together: _baseModels.filter(({ vqOnly }) => !vqOnly),
    aws: [
      { name: "Mistral 7b 0.2", id: "mistral.mistral-7b-instruct-v0:2" },
      { name: "Mixtral 8x7b", id: "mistral.mixtral-8x7b-instruct-v0:1" },
      { name: "Mistral Large", id: "mistral.mistral-large-2402-v1:0" },
      { name: "Mistral Large 2", id: "mistral.mistral-large-2407-v1:0" },
      { name: "Claude Sonnet 3.5", id: "apac.anthropic.claude-3-5-sonnet-20240620-v1:0" },
      { name: "Claude Sonnet", id: "anthropic.claude-3-sonnet-20240229-v1:0" },
      { name: "Claude Haiku", id: "anthropic.claude-3-haiku-20240307-v1:0" },
    ],
    azure_openai: [],
    groq: groqModels,
    openai: [{ name: "GPT 4 Omni", id: "gpt-4o" }],
    replicate: [
      { name: "Mistral 7b v0.1", id: "mistralai/Mistral-7B-Instruct-v0.1" },
      { name: "Mistral 7b v0.2", id: "mistralai/Mistral-7B-Instruct-v0.2" },
      { name: "Mixtral 8x7b", id: "mistralai/Mixtral-8x7B-Instruct-v0.1" },
      { name: "Llama 3 8b", id: "meta/meta-llama-3-8b-instruct" },
      { name: "Llama 3 70b", id: "meta/meta-llama-3-70b-instruct" },
      { name: "DeepSeek R1 - 0528", id: "deepseek-ai/DeepSeek-R1_VQ" },
    ],
    anthropic: [
      { name: "Claude 3 Sonnet", id: "claude-3-sonnet-20240229" },
      { name: "Claude 3 Haiku", id: "claude-3-haiku-20240307" },
      { name: "Claude 3 Opus", id: "claude-3-opus-20240229" },
      { name: "Claude 3.5 Haiku", id: "claude-3-5-haiku-20241022" },
      { name: "Claude 3.5 Sonnet", id: "claude-3-5-sonnet-20240620" },
      { name: "Claude 3.5 Sonnet v2", id: "claude-3-5-sonnet-20241022" },
    ],
    google: [
      { name: "Gemini 1.5 Pro 002", id: "gemini-1.5-pro-002" },
      { name: "Gemini 1.5 Flash 002", id: "gemini-1.5-flash-002" },
      { name: "Gemini 1.5 Pro Experimental", id: "gemini-exp-1121" },
      { name: "Gemini 2.0 Flash", id: "gemini-2.0-flash-exp" },
    ],
    local: [],
  },
  functionCalling: {
    together: [
      { name: "Mistral 7b", id: "mistralai/Mistral-7B-Instruct-v0.1" },
      { name: "Mixtral 8x7b", id: "mistralai/Mixtral-8x7B-Instruct-v0.1" },
    ],
    aws: [
      { name: "Claude Sonnet", id: "anthropic.claude-3-sonnet-20240229-v1:0" },
      { name: "Claude Haiku", id: "anthropic.claude-3-haiku-20240307-v1:0" },
      { name: "Claude Sonnet 3.5", id: "apac.anthropic.claude-3-5-sonnet-20240620-v1:0" },
      { name: "Mistral Large", id: "mistral.mistral-large-2402-v1:0" },
    ],
    azure_openai: [],
    groq: groqModels,
  },
};

/** The models of a provider. For a provider that the workspace no longer has, those of the platform. */
export function buildModelOptions(
  provider: string | null | undefined,
  role: Role,
  { hostings, fineTunedModels }: ModelSources,
): readonly ModelCatalogEntry[] {
  const ofProvider = hostings.filter(({ name }) => name === provider);
  const type = ofProvider[0]?.type;
  if (type === "ollama" && role === "answering") return modelsAvailable;
  const known = type && knownModels[role][type];
  if (!known) return [...(role === "answering" ? _baseModels : _functionCallingModels), ...fineTunedModels];
  return [...known, ...ofProvider.flatMap(({ modelName }) => (modelName ? { name: modelName, id: modelName } : []))];
}

/** The first entry for a model server on the user's machine, before the installed models. */
export const noModel = { name: "No model selected", id: "none" };

/**
 * The models right after a provider was chosen. A server on the user's machine has not answered yet, so its list is
 * empty.
 */
export const modelsAfterChoice = (provider: string | null | undefined, role: Role, sources: ModelSources) =>
  role === "answering" && sources.hostings.find(({ name }) => name === provider)?.type === "ollama"
    ? [noModel]
    : buildModelOptions(provider, role, sources);

/** The lists of providers and models that an agent's form offers. */
export const rebuildModelLists = (
  values: Pick<AgentValues, "llmProvider" | "functionCallingProvider" | "adverserialProvider">,
  isLocalModelMode: boolean,
  sources: ModelSources,
) => ({
  llmProviders: buildProviderOptions("answering", sources.hostings, isLocalModelMode),
  functionCallingProviders: buildProviderOptions("functionCalling", sources.hostings, isLocalModelMode),
  baseModels: buildModelOptions(values.llmProvider, "answering", sources),
  functionCallingModels: buildModelOptions(values.functionCallingProvider, "functionCalling", sources),
  reviewerModels: buildModelOptions(values.adverserialProvider, "functionCalling", sources),
});

/** The models to which an agent with dynamic routing can hand questions. */
export const routingTargets = (sources: ModelSources) =>
  buildModelOptions(ownProvider.id, "answering", sources).filter(
    ({ id, dynamicRouting }) => dynamicRouting && id !== "dynamic",
  );

export const imageGenerationModels = [
  { name: "Plivara SD", id: "plivara_sd" },
  { name: "Plivara realism SD", id: "plivara_realism_sd" },
  { name: "Flux Pro", id: "black-forest-labs/flux-pro" },
  { name: "Flux Pro 1.1", id: "black-forest-labs/flux-1.1-pro" },
  { name: "Flux Pro 1.1 Ultra Realistic", id: "black-forest-labs/flux-1.1-pro-ultra" },
];
