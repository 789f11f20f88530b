/** The stage that an answer has reached. */
export type ProcessingStage =
  "data_processing_completed" | "tools_processing_completed" | "replying" | "memory_updated" | (string & {});

export interface ProcessingStatusEntry {
  activity: string;
  /** Only used to sort the entries. */
  timestamp: number;
}

export interface PlannerTask {
  /** Identifies the task. Of several entries with the same name only the first one counts. */
  task_name: string;
  /** "conditional" runs only if its condition holds. */
  task_type?: string | null;
  status?: "to_do" | "success" | "completed" | "failed" | "condition_not_met" | "skipped" | (string & {}) | null;
}

/** A function or tool that an answer used, or a question that the user may ask next. */
export interface FunctionCallDetail {
  name?: string;
  description?: string;
  response?: unknown;
  type?: "suggestion" | "nextQuestion" | "script" | "api" | "db" | "code" | "html" | (string & {});
}

export interface InternetSearchResult {
  vq_type?: "images" | "videos" | "news" | "shopping" | "search" | (string & {});
  link?: string;
  title?: string;
  /** Of an image. */
  thumbnailUrl?: string;
  /** The still of a video or the picture of a product. */
  imageUrl?: string;
  price?: string;
  delivery?: string;
}

/** A piece of a knowledge document that an answer drew on. */
export interface SourceReference {
  id: string | number;
  /** "web" for a crawled site. */
  type?: string | null;
  /** From 0 to 1. */
  scoring?: number;
}

/** What the platform reports about an answer besides its words. An absent key says that there is nothing of its kind. */
export interface ChatMessageMetadata {
  agent_processing_status?: ProcessingStage | null;
  agent_processing_status_history?: ProcessingStatusEntry[] | null;
  tasks_list?: PlannerTask[] | null;
  sources?: SourceReference[] | null;
  internetSearch?: InternetSearchResult[] | null;
  fnDetails?: FunctionCallDetail[] | null;
  /** A list of customers, or its JSON text. */
  customerRetrieval?: unknown;
  /** A list of cases, or its JSON text. */
  caseInfo?: unknown;
  /** Storage keys, as in the next three; see `normalizeKeyList`. */
  generated_images?: unknown;
  /** First the video without sound, then the same with sound. */
  generated_videos?: unknown;
  generated_models?: unknown;
  generated_audio?: string[] | null;
  /** JSON text of `ExecutionResult`. */
  exec_result?: string | null;
  /** Seconds, as `thinkingTime`. */
  duration?: number | null;
  thinkingTime?: number | null;
  targetLanguage?: string | null;
  /** The model that the platform chose for the answer. */
  routedModel?: string | null;
  /** True while the answer waits for the user's approval. */
  quickApprove?: boolean | null;
  /** The kinds of tools in the plan: "documentation", "image", "chart", "api", "moderation", "html" and others. */
  executionPlan?: string[] | null;
  /** Of a callback: "suggestion" or "nextQuestion". */
  _type?: string | null;
}

export interface ExecutionResult {
  /** Storage keys. */
  output_files?: string[] | null;
}

/** The storage keys in a list of generated media, which may contain further lists and empty entries. */
export function normalizeKeyList(value: unknown): string[] {
  if (!Array.isArray(value)) return [];
  return value.flat().flatMap((key) => (typeof key === "string" && key.trim()) || []);
}

/** A value that may come as its own JSON text. Text that is no JSON counts as absent. */
export function parsedValue<Value>(value: unknown): Value | undefined {
  if (typeof value !== "string") return (value ?? undefined) as Value | undefined;
  try {
    return JSON.parse(value) ?? undefined;
  } catch {
    return undefined;
  }
}

export function parsedList<Item>(value: unknown): Item[] {
  const list = parsedValue<Item[]>(value);
  return Array.isArray(list) ? list : [];
}
