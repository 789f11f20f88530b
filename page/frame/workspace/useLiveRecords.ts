import type { Site } from "@page/data/model/knowledge";
import type { BatchJobLog, TrainingLog } from "@page/data/model/logs";
import {
  onCreateBatchJobLog,
  onUpdateBatchJobLog,
  onUpdateSite,
  onUpdateTrainingLog,
} from "@page/data/operations/GraphQLSubscriptions";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useSubscription } from "@page/state/useSubscription";

interface LiveRecord {
  id: string;
  status?: string | null;
  _lastChangedAt?: number;
}

const movingSites = ["syncing", "active", "pending"];
const movingTrainings = [
  "dispatched",
  "inProgress",
  "cancellationRequested",
  "swapping",
  "swapModelRequested",
  "fineTuningRequested",
  "training",
];

/** Keeps the store's copies of what still changes current, for as long as the workspace is active. */
export function useLiveRecords(workspaceID?: string) {
  const { state, dispatch } = useAppStateManager();

  useSubscription<Site>(
    whileSome(idsOfNewest(state.sites, movingSites, 10), onUpdateSite, workspaceID),
    (site) => replaceIn(state.sites, site, (sites) => dispatch("SET_SITES", sites)),
    "sites",
  );
  useSubscription<TrainingLog>(
    whileSome(idsOfNewest(state.trainingLogs, movingTrainings, 3), onUpdateTrainingLog, workspaceID),
    (log) => replaceIn(state.trainingLogs, log, (logs) => dispatch("SET_TRAINING_LOGS", logs)),
    "training",
  );

  const inWorkspace = workspaceID ? { filter: { workspaceID: { eq: workspaceID } } } : null;
  useSubscription<BatchJobLog>(
    inWorkspace && { query: onCreateBatchJobLog, variables: inWorkspace },
    (log) => dispatch("SET_BATCH_LOGS", [...state.batchLogs.filter(({ id }) => id !== log.id), log]),
    "batch creation",
  );
  useSubscription<BatchJobLog>(
    inWorkspace && { query: onUpdateBatchJobLog, variables: inWorkspace },
    (log) => replaceIn(state.batchLogs, log, (logs) => dispatch("SET_BATCH_LOGS", logs)),
    "batch",
  );
}

/** The ids of the records that still move: the newest few, in an order that no event changes. */
function idsOfNewest(records: readonly LiveRecord[] | undefined, statuses: string[], count: number) {
  return (records ?? [])
    .filter(({ status }) => statuses.includes(status ?? ""))
    .sort((a, b) => (b._lastChangedAt ?? 0) - (a._lastChangedAt ?? 0))
    .slice(0, count)
    .map(({ id }) => id)
    .sort();
}

const whileSome = (ids: string[], query: string, workspaceID?: string) =>
  ids.length > 0 && workspaceID
    ? { query, variables: { filter: { and: [{ id: { in: ids } }, { workspaceID: { eq: workspaceID } }] } } }
    : null;

/** An event for a record that the list does not hold changes nothing. */
function replaceIn<R extends LiveRecord>(records: readonly R[], record: R, store: (records: R[]) => void) {
  if (records.some(({ id }) => id === record.id)) store(records.map((held) => (held.id === record.id ? record : held)));
}
