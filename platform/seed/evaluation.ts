/*
 * Seeds the benchmarks, their runs and the battles between agents for the support workspace. `run`
 * makes the fields that the runs share, and `completedRun` adds answers and an average worked out
 * from a list of scores. The runs point to the first benchmark through its fixed id. Configuration
 * and results are stored as JSON text.
 */
import type { ScoredAnswer } from "../services/jobs/runBenchmark";
import { agentIds, recordId, userIds, workspaceIds } from "./ids";
import { daysAgo, type Seed, secondsOf } from "./Seed";

const workspaceID = workspaceIds.support;
const benchmarkID = recordId("Benchmark", 1);

const questions = [
  {
    question: "How long can an article be returned?",
    answer: "Sixty days from the day of delivery.",
    reasoning: "The rule for tents put up once does not change the time.",
    context: "Returns and refunds",
  },
  { question: "What does express delivery cost?", answer: "14 euros." },
  { question: "How long is the warranty on a tent?", answer: "Five years." },
];

/**
 * Percentages that add up to 100. As a seeded answer has the same score in all three parts, its
 * weighted total equals that score: 34 gives 27.2 + 5.1 + 1.7 = 34.
 */
const weights = { correctness: 80, reasoning: 15, context_usage: 5 };

/** A completed run with a score for each question. */
function completedRun(name: string, agentVersion: number, days: number, duration: number, scores: number[]) {
  // Scores belong to questions by position, and a missing one counts as 0. Above 50 the agent
  // gives the expected answer; the 34 of version 3 makes it find nothing about express delivery.
  const answers = questions.map(
    ({ question, answer }, index): ScoredAnswer => ({
      question,
      expected: answer,
      answer: (scores[index] ?? 0) > 50 ? answer : "I find nothing about that in our documents.",
      correctness: scores[index] ?? 0,
      reasoning: scores[index] ?? 0,
      context_usage: scores[index] ?? 0,
      overall_score: scores[index] ?? 0,
    }),
  );
  // Version 3 gets 213.5 / 3, about 71.2, and version 4 gets 262.38 / 3 = 87.46, so they lie on
  // either side of the 80 in `batchConfig`. The list must not be empty, or this divides by zero.
  const average_overall_score = scores.reduce((sum, score) => sum + score, 0) / scores.length;
  return {
    ...run(name, agentIds.desk, days),
    status: "completed" as const,
    agentVersion,
    duration,
    batchOutput: JSON.stringify(answers),
    batchMeta: JSON.stringify({
      duration,
      scoring_summary: { average_overall_score, total_questions: questions.length },
    }),
  };
}

/**
 * Leaves out the status, which each caller adds. The configuration keeps the short name, while the
 * record's own name also carries the benchmark's.
 */
function run(name: string, agentID: string, days: number) {
  const reviewerAgentID = "drevant_15";
  const batchConfig = { name, benchmarkID, agentId: agentID, reviewerAgentID, weights, passingThreashold: 80 };
  return {
    name: `${name}-Everyday questions`,
    type: "bm" as const,
    benchmarkID,
    agentID,
    reviewerAgentID,
    batchConfig: JSON.stringify(batchConfig),
    createdBy: userIds.ines,
    createdAt: daysAgo(days),
    workspaceID,
  };
}

/** [first, second, winner]. A battle without a winner is a draw. */
const battles: [string, string, string?][] = [
  [agentIds.analyst, agentIds.local, agentIds.analyst],
  [agentIds.local, agentIds.analyst, agentIds.analyst],
  [agentIds.analyst, agentIds.local, agentIds.local],
  [agentIds.analyst, agentIds.local],
  [agentIds.desk, agentIds.returns, agentIds.returns],
  [agentIds.desk, agentIds.advisor, agentIds.desk],
];

export const evaluationSeed: Seed = {
  Benchmark: [
    {
      id: benchmarkID,
      name: "Everyday questions",
      description: "What customers ask most",
      questions,
      creationTime: secondsOf(daysAgo(20)),
      workspaceID,
    },
    { name: "Angry letters", questions: [], creationTime: secondsOf(daysAgo(2)), workspaceID },
  ],
  BatchJobLog: [
    completedRun("Service desk, version 3", 3, 11, 121, [100, 34, 79.5]),
    completedRun("Service desk, version 4", 4, 4, 94, [100, 96.2, 66.18]),
    {
      ...run("Offline helper", agentIds.local, 3),
      status: "inError",
      duration: 3,
      batchMeta: JSON.stringify({ duration: 3, error: "The agent's model server cannot be reached" }),
    },
    { ...run("Advisor, first try", agentIds.advisor, 1), status: "cancelled" },
  ],
  ArenaBattle: battles.map(([firstAgent, secondAgent, winnerID], index) => ({
    firstAgent,
    secondAgent,
    winnerID,
    createdAt: daysAgo(index + 1),
    workspaceID,
  })),
};
