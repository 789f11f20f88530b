import type { BatchJobLog } from "@page/data/model/logs";
import type { RoutedTab } from "@page/state/useRoutedTab";

export interface RunKind extends RoutedTab {
  /** The runs' own `type`. */
  routeId: BatchJobLog["type"];
}

export const runKinds: [RunKind] = [{ key: "agentBenchMark", title: "Agents", shortTitle: "BM", routeId: "bm" }];

export const runStatuses = ["dispatched", "inProgress", "completed", "inError", "cancelled", "cancellationRequested"];

/** Such a run can be taken back, and no other starts before it has ended. */
export const isUnderWay = ({ status }: { status: string }) => status === "dispatched" || status === "inProgress";
