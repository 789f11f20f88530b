import { Assets } from "@kit/foundation/Assets";
import { dateConverter } from "@kit/foundation/dateConverter";
import { AppTable, type TableItem } from "@kit/records/table/AppTable";
import { useTranslate } from "@kit/text/translation";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { ActionButton } from "@page/controls/ActionButton";
import { FailedList } from "@page/controls/records/FailedList";
import { RecordSectionFrame } from "@page/controls/records/RecordSectionFrame";
import { readJson } from "@page/data/records";
import { LogsService } from "@page/data/services/LogsService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useMemo, useState } from "react";
import { useAnswer } from "../useAnswer";
import { LogsFilterBar } from "./LogsFilterBar";
import { type LogEvent, useLogs } from "./useLogs";

const monthStart = () => new Date(new Date().getFullYear(), new Date().getMonth(), 1);
const monthEnd = () => new Date(new Date().getFullYear(), new Date().getMonth() + 1, 1, 0, 0, 0, -1);

const headers = [
  { title: "Datetime", width: 0.2, isSecondary: true },
  { title: "Log", width: 0.8, onPhone: "secondLine" },
] as const;

/** The section with the log lines of the platform's services. */
export function LogsContainer() {
  const { activeWorkspaceID } = useAppStateManager().state;
  const [startDate, setStartDate] = useState(monthStart);
  const [endDate, setEndDate] = useState(monthEnd);
  const types = useLogTypes(activeWorkspaceID);
  const [chosenService, setChosenService] = useState<string>();
  const service = types.logTypes.find((type) => type === chosenService) ?? types.logTypes[0] ?? "";
  const logs = useLogs({ workspaceId: activeWorkspaceID, service, start: +startDate, end: +endDate });
  const translate = useTranslate();
  // Each row is made only once, because every new page draws all the rows before it again.
  const [rows] = useState(() => new WeakMap<LogEvent, TableItem>());

  function rowOf(event: LogEvent) {
    const row = rows.get(event) ?? {
      timestamp: dateConverter.ConvertTimeStampToDateString(event.timestamp, "en", translate, true),
      message: lineOf(event),
    };
    rows.set(event, row);
    return row;
  }
  return (
    <RecordSectionFrame
      searchBar={
        <LogsFilterBar
          startDate={startDate}
          endDate={endDate}
          onUpdateStartDate={setStartDate}
          onUpdateEndDate={setEndDate}
          logTypes={types.logTypes}
          selectedServiceType={service}
          setSelectedServiceType={setChosenService}
        />
      }
      isLoading={types.isLoading || logs.status === "loading"}
    >
      <AppTable headers={headers} items={logs.events.map(rowOf)} style={{ flex: "0 1 auto", minHeight: 0 }} />
      {types.hasFailed && <FailedList caption="The list of services could not be loaded" onRetry={types.tryAgain} />}
      {logs.status === "failed" && (
        <FailedList
          caption={logs.events.length > 0 ? "The next lines could not be loaded" : undefined}
          onRetry={logs.tryAgain}
        />
      )}
      {service && logs.status === "ready" && logs.events.length === 0 && (
        <AppPlaceholderView
          icon={Assets.icons.orbit}
          size={30}
          mainCaption="EmptyPlaceholder"
          subCaption="Change the dates or the service"
          wrapperStyle={{ flex: "none", height: 150 }}
        />
      )}
      <ActionButton
        title="Load more"
        isDisabled={!logs.canLoadMore}
        onPress={logs.loadMore}
        wrapperStyle={{ flex: "none", alignSelf: "center", margin: 10 }}
      />
    </RecordSectionFrame>
  );
}

/** Reads the text of an event. Most events are JSON that holds the text; others are plain text. */
function lineOf({ message }: LogEvent) {
  const line = readJson<{ message?: unknown }>(message)?.message ?? message;
  return typeof line === "string" ? line : JSON.stringify(line);
}

/** The services whose logs can be read. They depend on the workspace. */
function useLogTypes(workspaceID?: string) {
  const request = useMemo(() => (workspaceID ? { workspaceID } : undefined), [workspaceID]);
  const { last, ...progress } = useAnswer(request, async () => {
    const { ok, data, originalError } = await LogsService.getLogTypes();
    if (!ok) throw originalError ?? new Error("The platform gave no services");
    return data?.logTypes ?? [];
  });
  return { logTypes: last?.answer ?? [], ...progress };
}
