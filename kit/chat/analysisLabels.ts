import type { ProcessingStatusEntry } from "./ChatMessageMetadata";

const passedStages: Record<string, string> = {
  tools_determination_and_execution: "✔️  Execution plan identified",
  agent_feedback: "✔️  Agent feedback injested",
  titles_keywords_topics: "✔️  Topics and keywords analysed",
  domain_knowledge: "✔️  Domain knowledge reviewed",
  agent_functions: "✔️  Agent tools explored",
  tools_processing_completed: "✔️  Planning completed",
};

const runningStages: Record<string, string> = {
  data_processing_completed: "🦉  Getting started...",
  replying: "🪄  Weaving magic...",
};

/** The stages that an answer has passed, in their order. The first and the last say something only while they run. */
export function mapStatusHistoryToLabels(history: unknown, isStreaming: boolean): string[] {
  if (!Array.isArray(history)) return [];
  const labels: Record<string, string> = isStreaming ? { ...passedStages, ...runningStages } : passedStages;
  const entries = history as ProcessingStatusEntry[];
  const once = new Map(entries.map((entry) => [`${entry.activity} ${entry.timestamp}`, entry]));
  return [...once.values()]
    .sort((first, second) => first.timestamp - second.timestamp)
    .flatMap(({ activity }) => labels[activity] ?? []);
}

/** The mark of a planner's task. */
export function mapStatusWithEmoji(status: string | null | undefined, isConditional: boolean, isSkipped: boolean) {
  if (isSkipped) return "⭕";
  if (status === "condition_not_met") return "🚫";
  if (status === "success" || status === "completed") return "✔️";
  if (status === "failed") return "❌";
  return isConditional ? "🤔" : "⬜️";
}
