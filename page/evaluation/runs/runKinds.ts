import type { BatchJobLog } from "@page/data/model/logs";
import type { RoutedTab } from "@page/state/useRoutedTab";

export interface RunKind extends RoutedTab {
  /** The `type` of these runs in their records. */
  routeId: BatchJobLog["type"];
}

export const runKinds: [RunKind] = [{ key: "agentBenchMark", title: "Agents", shortTitle: "BM", routeId: "bm" }];

export const runStatuses = ["dispatched", "inProgress", "completed", "inError", "cancelled", "cancellationRequested"];

/** Whether a run is still under way. It can then be cancelled, and no other one can start. */
export const isUnderWay = ({ status }: { status: string }) => status === "dispatched" || status === "inProgress";
