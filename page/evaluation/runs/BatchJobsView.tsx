import { useObservable } from "@kit/foundation/ObservableValue";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import type { TableHeader } from "@kit/records/table/AppTable";
import { ActionButton } from "@page/controls/ActionButton";
import { ControlStyles } from "@page/controls/ControlStyles";
import { PageModal } from "@page/controls/PageModal";
import { RequestPayloadModal } from "@page/controls/runs/details/RequestPayloadModal";
import type { LogDownload } from "@page/controls/runs/details/TrainingLogDetails";
import { RunList } from "@page/controls/runs/RunList";
import { RunProgress } from "@page/controls/runs/RunProgress";
import { RunStatus } from "@page/controls/runs/RunStatus";
import { scoreOf } from "@page/controls/runs/scoreOf";
import type { RunFilter } from "@page/controls/runs/useRunFilter";
import type { StoredBatchLog } from "@page/state/AppState";
import { isLargeScreen } from "@page/state/appValues";
import { mapKeysToNames } from "@page/state/trainingKinds";
import { readBatchLog } from "@page/state/trainingLookups";
import { useAppHelpers } from "@page/state/useAppHelpers";
import dayjs from "dayjs";
import { useState } from "react";
import { BatchInitiationModal } from "./BatchInitiationModal";
import type { BatchRunConfig } from "./BatchRunConfig";
import { type RunKind, runKinds, runStatuses } from "./runKinds";

interface BatchJobsViewProps {
  selectedTab: RunKind;
  handleTabChange: (tab: RunKind) => void;
  filter: RunFilter;
  onFilterChange: (change: Partial<RunFilter>) => void;
  /** The runs of the selected kind that fit the filter. */
  batchLogs: StoredBatchLog[];
  currentPage: number;
  handlePageChange: (page: number) => void;
  batchParsingInProgress: boolean;
  canStart: boolean;
  batchConfig: BatchRunConfig;
  setBatchConfig: (changes: Partial<BatchRunConfig>) => void;
  resetBatchConfig: () => void;
  handleBatchInitiation: (config: BatchRunConfig) => void;
  handleCancelBatch: (id: string) => void;
  handleBatchOutputDataDownload: (download: LogDownload) => void;
}

// Small windows don't show who has started a run, so that the names have enough room. The run's details show it.
const headersOf = (isLarge: boolean, isNarrow: boolean): TableHeader[] => [
  { title: "ID", width: 0.0001 },
  { title: "Name", width: 0.35, onPhone: "secondLine" },
  { title: "Created by", width: isNarrow ? 0.0001 : 0.15, isSecondary: true, onPhone: "hidden" },
  { title: "Last changed", width: 0.15, isSecondary: true },
  { title: "Score", width: isLarge ? 0.1 : 0.17, isNumeric: true },
  { title: "Duration (min.)", width: 0.1, isNumeric: true, isSecondary: true, onPhone: "hidden" },
  { title: "Status", width: isLarge ? 0.1 : 0.27 },
  { title: "Actions", width: 0.05, isAction: true },
];

/** The list of the benchmark runs of a kind, with the modals that start a run and show its details. */
export function BatchJobsView(props: BatchJobsViewProps) {
  const { selectedTab, batchConfig, batchParsingInProgress } = props;
  const { getUserName, getBatchLogInfo } = useAppHelpers();
  const isLarge = useObservable(isLargeScreen);
  const isNarrow = !useIsWiderThan(1123);
  const [isBatchInitiationModalOpen, setIsBatchInitiationModalOpen] = useState(false);
  const [chosenRunId, setChosenRunId] = useState<string>();
  const [isDetailsOpen, setIsDetailsOpen] = useState(false);
  const chosenRun = chosenRunId ? getBatchLogInfo(chosenRunId) : undefined;

  const creatorOf = ({ createdBy }: StoredBatchLog) => getUserName(createdBy) || " ";
  const lastChangeOf = ({ _lastChangedAt }: StoredBatchLog) => dayjs(_lastChangedAt).format("DD-MM-YYYY HH:mm");

  function rowOf(stored: StoredBatchLog) {
    const run = readBatchLog(stored);
    const seconds = Number(run.batchMeta?.duration);
    return {
      id: run.id || "N/A",
      name: run.name || "No name",
      createdBy: creatorOf(run),
      lastChanged: lastChangeOf(run),
      // A run without a result has no score, so its zero is grey.
      score: run.batchMeta?.scoring_summary ? scoreOf(run) : <span style={{ color: "var(--darkGrey)" }}>0.00</span>,
      duration: seconds ? (seconds / 60).toFixed(2) : "N/A",
      status: run.status ? <RunStatus status={run.status} /> : " ",
      actions: " ",
    };
  }

  function closeSetup() {
    // Escape also calls this while the modal is closed.
    if (!isBatchInitiationModalOpen) return;
    setIsBatchInitiationModalOpen(false);
    props.resetBatchConfig();
  }

  return (
    <RunList
      name="batchLogs"
      tabs={runKinds}
      selectedTab={selectedTab}
      handleTabChange={props.handleTabChange}
      actions={
        <>
          {batchParsingInProgress && <RunProgress label="Benchmark run in progress" />}
          <ActionButton
            {...ControlStyles.minifiedButtonStyle}
            title="Run benchmark"
            accessibilityLabel="batchButton"
            isDisabled={!props.canStart}
            onPress={() => setIsBatchInitiationModalOpen(true)}
          />
        </>
      }
      filter={props.filter}
      onFilterChange={props.onFilterChange}
      statuses={runStatuses}
      runs={props.batchLogs}
      headers={headersOf(isLarge, isNarrow)}
      rowOf={rowOf}
      emptyCaption="batchLogsubCaption"
      page={props.currentPage}
      onPageChange={props.handlePageChange}
      onEdit={({ id }) => {
        setChosenRunId(id);
        setIsDetailsOpen(true);
      }}
      onDelete={({ id }) => props.handleCancelBatch(id)}
    >
      <PageModal
        isModalOpen={isBatchInitiationModalOpen}
        setIsModalOpen={closeSetup}
        closeModal={closeSetup}
        modalTitle={`Start ${mapKeysToNames(selectedTab.routeId, true)}`}
        modalStyle={{ width: "95%", maxWidth: 600, height: "auto", maxHeight: "80%" }}
      >
        <BatchInitiationModal
          selectedTab={selectedTab}
          batchConfig={batchConfig}
          setBatchConfig={props.setBatchConfig}
          setIsBatchInitiationModalOpen={setIsBatchInitiationModalOpen}
          handleBatchInitiation={props.handleBatchInitiation}
        />
      </PageModal>
      {chosenRun && (
        <RequestPayloadModal
          isModalOpen={isDetailsOpen}
          setIsModalOpen={setIsDetailsOpen}
          requestPayload={{
            filename: "your_batch_file.csv",
            workspaceid: chosenRun.workspaceID,
            type: chosenRun.type,
            name: chosenRun.name,
            description: chosenRun.description,
          }}
          batchLogId={chosenRun.id}
          meta={chosenRun.batchMeta}
          name={chosenRun.name}
          description={chosenRun.description}
          createdBy={creatorOf(chosenRun)}
          lastChangedAt={lastChangeOf(chosenRun)}
          showSummary
          checkLength={false}
          handleDataDownload={props.handleBatchOutputDataDownload}
        />
      )}
    </RunList>
  );
}
