import type { RoutedTab } from "@page/state/useRoutedTab";

export interface JobKind extends RoutedTab {
  key: "conversationalTraining" | "generativeTraining";
}

/** The kinds of fine-tuning, a tab each. */
export const jobKinds: [JobKind, JobKind] = [
  { key: "conversationalTraining", title: "Supervised finetuning", shortTitle: "CN", routeId: "cn" },
  { key: "generativeTraining", title: "Direct preference optimisation", shortTitle: "DPO", routeId: "gn" },
];

/** What the list can be narrowed to. */
export const listedStatuses = [
  ...["dispatched", "inProgress", "completed", "inError", "cancelled"],
  ...["datasetReady", "training", "fineTuningRequested"],
];

/** While a job has one of these, no other can start. */
export const runningStatuses = ["inProgress", "dispatched", "cancellationRequested", "training", "fineTuningRequested"];
