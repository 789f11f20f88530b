import { FrameStage } from "@page/frame/testing/FrameStage";
import { useState } from "react";
import { ActionButton } from "../ActionButton";
import { ControlStyles } from "../ControlStyles";
import { RunList } from "./RunList";
import { RunProgress } from "./RunProgress";
import { RunStatus } from "./RunStatus";
import { useRunFilter } from "./useRunFilter";

const statuses = ["dispatched", "inProgress", "completed", "inError", "cancelled", "datasetReady", "training"];
const tabs = [
  { key: "agents", title: "Agents", routeId: "bm" },
  { key: "models", title: "Models of the whole team", shortTitle: "Models", routeId: "models" },
];
const hourMs = 3_600_000;
const runsOf = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: `run-${index}`,
    name: index % 5 === 2 ? "claims_intake_long_documents_with_attachments" : `contract_reviewer_${index + 1}`,
    minutes: (index * 37) % 400,
    status: statuses[index % statuses.length] ?? "",
    _lastChangedAt: Date.now() - index * hourMs,
  }));

function Runs({ count }: { count: number }) {
  const { change, fits, ...filter } = useRunFilter(new Date(2026, 0));
  const [selectedTab, handleTabChange] = useState(tabs[0] as (typeof tabs)[number]);
  const [page, setPage] = useState(1);
  return (
    <RunList
      name="batchLogs"
      tabs={tabs}
      selectedTab={selectedTab}
      handleTabChange={handleTabChange}
      actions={
        <>
          <RunProgress label="A run is in progress" />
          <ActionButton {...ControlStyles.minifiedButtonStyle} title="Start" />
        </>
      }
      filter={filter}
      onFilterChange={change}
      statuses={statuses}
      runs={runsOf(count).filter(fits)}
      headers={[
        { title: "Name" },
        { title: "Duration (min.)", width: 0.2, isNumeric: true, isSecondary: true, onPhone: "hidden" },
        { title: "Status", width: 0.2 },
        { title: "Actions", width: 0.1, isAction: true },
      ]}
      rowOf={({ name, minutes, status }) => ({ name, minutes, status: <RunStatus status={status} />, actions: " " })}
      emptyCaption="Start the first run or change the filters"
      page={page}
      onPageChange={setPage}
      onEdit={() => {}}
      onDelete={() => {}}
    />
  );
}

const Stage = ({ count }: { count: number }) => (
  <FrameStage user={{ id: "me" }} state={{ listStates: { batchLogs: "ready" } }}>
    <Runs count={count} />
  </FrameStage>
);

export const Pages = () => <Stage count={60} />;
export const Empty = () => <Stage count={0} />;
