import { QuantumConfig } from "../../library/QuantumConfig";

interface AnalysisRequest {
  text: string;
  /** The text is appended to this address. */
  baseUrl: string;
  timezone?: string;
  region?: string;
  isSentenceSplitEnabled?: boolean;
  isImplicitSelfEnabled?: boolean;
}

/** Stands for a text without any words. */
const emptyText = `[${encodeURIComponent("@#$%")}]`;

/** The service's address for a text. An empty one has an address of its own. */
export function buildTextAnalysisUrl({
  text,
  baseUrl,
  timezone = "Australia/Sydney",
  region = "en",
  isSentenceSplitEnabled = true,
  isImplicitSelfEnabled = true,
}: AnalysisRequest) {
  if (!text) return baseUrl + emptyText;
  const split = isSentenceSplitEnabled ? 1 : 0;
  const self = isImplicitSelfEnabled ? 1 : 0;
  return `${baseUrl}${encodeURIComponent(text)}&time_zone=${timezone}&time_format=${region}&split=${split}&Myself=${self}`;
}

interface Findings {
  PERSON?: unknown;
  TIME?: unknown;
  intent?: unknown;
  what?: unknown;
}

/** The properties that a reply of the service gives a block; none where it found nothing. */
export function parseTextAnalysisResponse(reply: unknown): Record<string, unknown> {
  if (!Array.isArray(reply) || reply.length === 0) return {};
  const { PERSON, TIME, intent, what } = ((reply[0] as { data?: Findings } | null)?.data ?? {}) as Findings;
  return {
    [QuantumConfig.PERSON_PROPERTY]: PERSON,
    [QuantumConfig.TIME_PROPERTY]: TIME,
    [QuantumConfig.INTENT_PROPERTY]: [intent ?? []].flat(),
    [QuantumConfig.WHAT_PROPERTY]: what,
    [QuantumConfig.LANG_PROPERTY]: String(reply[1] ?? "").replace("language: ", ""),
    [QuantumConfig.RAW_DATA_PROPERTY]: reply,
  };
}
