/** The training kinds in addresses, tabs and download requests. */
export const TrainingRouteId = { NLP: "nlp", RC: "rc", GN: "gn", CN: "cn", BM: "bm", ABM: "abm" } as const;
export type TrainingRouteId = (typeof TrainingRouteId)[keyof typeof TrainingRouteId];

const names = {
  nlp: { kind: "Sentiment reviewer", agent: "Sentiment reviewer" },
  rc: { kind: "Reasoning", agent: "Business analyst" },
  gn: { kind: "DPO", agent: "Content creator" },
  cn: { kind: "Supervised", agent: "Agent" },
  bm: { kind: "benchmark", agent: "benchmark" },
};

const namesByKey = new Map<string, { kind: string; agent: string }>([
  ...Object.entries(names),
  ["abm", names.bm],
  ["nlpTraining", names.nlp],
  ["readComprehensionTraining", names.rc],
  ["generativeTraining", names.gn],
  ["conversationalTraining", names.cn],
]);

/** The name of a training kind, given by its route id or its `TrainingLogType`. */
export function mapKeysToNames(key: string, asAgentName = false) {
  return namesByKey.get(key)?.[asAgentName ? "agent" : "kind"] ?? "";
}
