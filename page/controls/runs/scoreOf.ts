import type { ReadBatchLog } from "@page/state/trainingLookups";

/** The average score of a benchmark run, with two decimals. */
export function scoreOf({ batchMeta }: Pick<ReadBatchLog, "batchMeta">): string {
  const summary = batchMeta?.scoring_summary as { average_overall_score?: string | number } | null | undefined;
  return (Number.parseFloat(String(summary?.average_overall_score)) || 0).toFixed(2);
}
