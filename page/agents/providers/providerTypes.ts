import type { HostingType } from "@page/data/model/enumerations";

interface ProviderType {
  value: HostingType;
  label: string;
  /** Whether the provider needs a key. Without this it takes none. */
  key?: "optional" | "required";
  endpoint?: "local" | "azure";
  hasApiVersion?: boolean;
  hasModelName?: boolean;
}

/** The types of providers that a workspace can connect, with the settings that each needs. */
export const providerTypes: readonly ProviderType[] = [
  { value: "ollama", label: "Ollama", endpoint: "local" },
  { value: "groq", label: "Groq", key: "required" },
  { value: "together", label: "Together AI", key: "required" },
  { value: "replicate", label: "Replicate AI", key: "required" },
  { value: "aws", label: "AWS Bedrock" },
  { value: "anthropic", label: "Anthropic", key: "optional" },
  {
    value: "azure_openai",
    label: "Azure OpenAI",
    key: "optional",
    endpoint: "azure",
    hasApiVersion: true,
    hasModelName: true,
  },
  { value: "openai", label: "OpenAI", key: "optional" },
  { value: "google", label: "Google AI Studio", key: "optional" },
  { value: "local", label: "Private server", endpoint: "local", hasModelName: true },
];

export const providerTypeOf = (type: unknown): Partial<ProviderType> =>
  providerTypes.find(({ value }) => value === type) ?? {};
