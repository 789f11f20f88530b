import type { RoutedTab } from "@page/state/useRoutedTab";

export interface JobKind extends RoutedTab {
  key: "conversationalTraining" | "generativeTraining";
}

/** The kinds of fine-tuning. Each has a tab. */
export const jobKinds: [JobKind, JobKind] = [
  { key: "conversationalTraining", title: "Supervised finetuning", shortTitle: "CN", routeId: "cn" },
  { key: "generativeTraining", title: "Direct preference optimisation", shortTitle: "DPO", routeId: "gn" },
];

/** The statuses that the filter offers. */
export const listedStatuses = [
  ...["dispatched", "inProgress", "completed", "inError", "cancelled"],
  ...["datasetReady", "training", "fineTuningRequested"],
];

/** While a job has one of these statuses, no other one can start. */
export const runningStatuses = ["inProgress", "dispatched", "cancellationRequested", "training", "fineTuningRequested"];
