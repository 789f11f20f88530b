import type { RecordOf } from "../../records/recordTypes";
import type { AgentTools } from "../agents/AgentTools";
import { composeAnswer } from "../agents/composeAnswer";

export interface ScoredAnswer {
  question: string;
  expected: string;
  answer: string;
  /** Each score is between 0 and 100. */
  correctness: number;
  reasoning: number;
  context_usage: number;
  overall_score: number;
}

type Criterion = "correctness" | "reasoning" | "context_usage";

const usualWeights: Record<Criterion, number> = { correctness: 80, reasoning: 15, context_usage: 5 };

/**
 * Answers each question from the workspace's documents and scores the answer by its words. A real platform asks a
 * second model instead.
 */
export function runBenchmark(
  { records, documents, linkedOrigin }: AgentTools,
  { workspaceID, benchmarkID, batchConfig }: RecordOf<"BatchJobLog">,
): ScoredAnswer[] {
  const weights: Record<Criterion, number> = { ...usualWeights, ...JSON.parse(batchConfig ?? "{}").weights };
  const known = documents.list(workspaceID);
  const questions = records.get("Benchmark", benchmarkID ?? "")?.questions ?? [];
  return questions.map((item) => {
    const { question, answer: expected, reasoning, context } = { question: "", answer: "", ...item };
    const answer = composeAnswer({
      message: question ?? "",
      workspaceId: workspaceID,
      documents: known,
      linkedOrigin,
    }).text;
    const scores = {
      correctness: shareOfWords(expected, answer),
      reasoning: shareOfWords(reasoning || expected, answer),
      context_usage: shareOfWords(context || question, answer),
    };
    const overall_score = Object.entries(scores).reduce(
      (sum, [criterion, score]) => sum + (score * weights[criterion as Criterion]) / 100,
      0,
    );
    return { question: question ?? "", expected: expected ?? "", answer, ...scores, overall_score };
  });
}

/** The percentage of the expected words that the answer contains. */
function shareOfWords(expected: string | null | undefined, answer: string) {
  const words = new Set(expected?.toLowerCase().match(/[\p{L}\p{N}]{3,}/gu));
  const found = [...words].filter((word) => answer.toLowerCase().includes(word));
  return words.size ? Math.round((100 * found.length) / words.size) : 100;
}

export function summaryOf(answers: ScoredAnswer[], { batchConfig }: RecordOf<"BatchJobLog">) {
  const threshold: number = JSON.parse(batchConfig ?? "{}").passingThreashold ?? 90;
  const averageOf = (name: Criterion | "overall_score") =>
    answers.reduce((sum, answer) => sum + answer[name], 0) / (answers.length || 1);
  return {
    average_overall_score: averageOf("overall_score"),
    average_correctness: averageOf("correctness"),
    average_reasoning: averageOf("reasoning"),
    average_context_usage: averageOf("context_usage"),
    total_questions: answers.length,
    passed_questions: answers.filter(({ overall_score }) => overall_score >= threshold).length,
  };
}
