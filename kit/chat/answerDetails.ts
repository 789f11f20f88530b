import {
  type ExecutionResult,
  type FunctionCallDetail,
  type InternetSearchResult,
  parsedList,
  parsedValue,
  type SourceReference,
} from "./ChatMessageMetadata";
import type { ChatViewMessage } from "./ChatViewMessage";

/** What an answer drew on, for the panel with its details. */
export interface SourcesSelection {
  docs?: SourceReference[] | null;
  webPages?: InternetSearchResult[] | null;
  fn: FunctionCallDetail[];
}

export function sourcesOf({ metadata, callbackMetadata }: ChatViewMessage): SourcesSelection {
  return {
    docs: metadata?.sources,
    webPages: metadata?.internetSearch,
    fn: [
      ...parsedList<FunctionCallDetail>(metadata?.fnDetails),
      ...retrieval("vqCustomerRetrieval", "VQ managed customer retrieval", metadata?.customerRetrieval),
      ...retrieval("vqCaseRetrieval", "VQ managed case retrieval", metadata?.caseInfo),
      ...parsedList<FunctionCallDetail>(callbackMetadata?.fnDetails),
    ],
  };
}

function retrieval(name: string, description: string, records: unknown): FunctionCallDetail[] {
  const response = parsedList(records);
  return response.length > 0 ? [{ name, description, response, type: "api" }] : [];
}

/** All knowledge sources together count as one tool. */
export function countTools(message: ChatViewMessage): number {
  const { docs, fn } = sourcesOf(message);
  return fn.length + (docs?.length ? 1 : 0);
}

export interface Suggestion {
  text: string;
  type: FunctionCallDetail["type"];
}

/** Questions that the user may ask next. */
export function suggestionsOf({ metadata, callbackMetadata }: ChatViewMessage): Suggestion[] {
  return [metadata, callbackMetadata]
    .flatMap((details) => parsedList<FunctionCallDetail>(details?.fnDetails))
    .flatMap(({ type, response }) =>
      (type === "suggestion" || type === "nextQuestion") && response && typeof response === "string"
        ? { text: response, type }
        : [],
    );
}

export const hasMarkdownLink = (text: string) => /\[[^\]]*\]\([^)]*\)/.test(text);

/** The files that the agent's code wrote. */
export function outputFilesOf({ metadata }: ChatViewMessage): string[] {
  return parsedList(parsedValue<ExecutionResult>(metadata?.exec_result)?.output_files);
}

/** As in "3.46 sec". */
export const inSeconds = (seconds: number) => `${Number(seconds.toFixed(2))} sec`;

/** What the bubble of an answer says in place of a text that has not begun. */
export function processingStatusLabel(stage?: string | null): string {
  if (stage === "data_processing_completed" || stage === "tools_processing_completed") return "**Choosing tools**";
  if (stage === "replying") return "**Responding**";
  return stage === "memory_updated" ? "Memory updated" : "";
}
