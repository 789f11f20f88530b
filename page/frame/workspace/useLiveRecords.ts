import type { Site } from "@page/data/model/knowledge";
import type { BatchJobLog, TrainingLog } from "@page/data/model/logs";
import type { VersionedRecord } from "@page/data/model/notation";
import {
  onCreateBatchJobLog,
  onDeleteBatchJobLog,
  onDeleteSite,
  onDeleteTrainingLog,
  onUpdateBatchJobLog,
  onUpdateSite,
  onUpdateTrainingLog,
} from "@page/data/operations/GraphQLSubscriptions";
import { noteDeleted, withoutDeleted } from "@page/data/records";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useSubscription } from "@page/state/useSubscription";

interface LiveRecord extends VersionedRecord {
  status?: string | null;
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

/** Keeps the store's sites, trainings and benchmark runs up to date while the workspace is active. */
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

  // Without this, a run that a colleague has deleted would stay in the list and keep others from starting.
  useSubscription<BatchJobLog>(
    inWorkspace && { query: onDeleteBatchJobLog, variables: inWorkspace },
    (log) => removeFrom(state.batchLogs, log, (logs) => dispatch("SET_BATCH_LOGS", logs)),
    "batch deletion",
  );
  useSubscription<TrainingLog>(
    inWorkspace && { query: onDeleteTrainingLog, variables: inWorkspace },
    (log) => removeFrom(state.trainingLogs, log, (logs) => dispatch("SET_TRAINING_LOGS", logs)),
    "training deletion",
  );
  useSubscription<Site>(
    inWorkspace && { query: onDeleteSite, variables: inWorkspace },
    (site) => removeFrom(state.sites, site, (sites) => dispatch("SET_SITES", sites)),
    "site deletion",
  );
}

/** The ids of the newest records that still change, sorted so that an event doesn't change their order. */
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

/** Replaces the record in the list. A record that is not in the list is ignored. */
function replaceIn<R extends LiveRecord>(records: readonly R[], record: R, store: (records: R[]) => void) {
  if (!records.some(({ id }) => id === record.id)) return;
  store(withoutDeleted(records.map((held) => (held.id === record.id ? record : held))));
}

function removeFrom<R extends LiveRecord>(records: readonly R[], { id }: R, store: (records: R[]) => void) {
  noteDeleted(id);
  store(records.filter((held) => held.id !== id));
}
