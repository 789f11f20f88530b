import { Assets } from "@kit/foundation/Assets";
import { dateConverter } from "@kit/foundation/dateConverter";
import { AppTable, type TableItem } from "@kit/records/table/AppTable";
import { useTranslate } from "@kit/text/translation";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import { ActionButton } from "@page/controls/ActionButton";
import { readJson } from "@page/data/records";
import { LogsService } from "@page/data/services/LogsService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";
import css from "./Logs.module.css";
import { LogsFilterBar } from "./LogsFilterBar";
import { type LogEvent, useLogs } from "./useLogs";

const monthStart = () => new Date(new Date().getFullYear(), new Date().getMonth(), 1);
const monthEnd = () => new Date(new Date().getFullYear(), new Date().getMonth() + 1, 1, 0, 0, 0, -1);

const headers = [
  { title: "Datetime", width: 0.2, isSecondary: true },
  { title: "Log", width: 0.8 },
];

/** What the platform's services have logged about the workspace. */
export function LogsContainer() {
  const { activeWorkspaceID } = useAppStateManager().state;
  const [startDate, setStartDate] = useState(monthStart);
  const [endDate, setEndDate] = useState(monthEnd);
  const { logTypes, service, setService } = useLogTypes(activeWorkspaceID);
  const logs = useLogs({ workspaceId: activeWorkspaceID, service, start: +startDate, end: +endDate });
  const translate = useTranslate();
  // Made once each: with every page that comes, all rows before it are drawn again.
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
    <div className={css.logs}>
      <LogsFilterBar
        startDate={startDate}
        endDate={endDate}
        onUpdateStartDate={setStartDate}
        onUpdateEndDate={setEndDate}
        logTypes={logTypes}
        selectedServiceType={service}
        setSelectedServiceType={setService}
      />
      {logs.isLoading ? (
        <div className={css.loading}>
          <LoadingOverlay caption="" />
        </div>
      ) : (
        <>
          <AppTable headers={headers} items={logs.events.map(rowOf)} style={{ flex: "0 1 auto", minHeight: 0 }} />
          {service && logs.events.length === 0 && (
            <AppPlaceholderView
              icon={Assets.icons.orbit}
              size={30}
              mainCaption={logs.hasFailed ? "This list could not be loaded" : "EmptyPlaceholder"}
              subCaption={logs.hasFailed ? "Try again" : "Change the dates or the service"}
              isClickable={logs.hasFailed}
              onPress={logs.reload}
              wrapperStyle={{ flex: "none", height: 150 }}
            />
          )}
          <ActionButton
            title="Load more"
            isDisabled={!logs.canLoadMore}
            onPress={logs.loadMore}
            wrapperStyle={{ flex: "none", alignSelf: "center", margin: 10 }}
          />
        </>
      )}
    </div>
  );
}

/** Most events hold a record with the line; some are the line itself. */
const lineOf = ({ message }: LogEvent) => readJson<{ message?: string }>(message)?.message ?? message;

function useLogTypes(workspaceID?: string) {
  const [logTypes, setLogTypes] = useState<string[]>([]);
  const [service, setService] = useState("");

  // biome-ignore lint/correctness/useExhaustiveDependencies: another workspace may have other services
  useEffect(() => {
    let isCurrent = true;
    void LogsService.getLogTypes().then(({ ok, data }) => {
      if (!isCurrent || !ok) return;
      const types = data?.logTypes ?? [];
      setLogTypes(types);
      setService((chosen) => (types.includes(chosen) ? chosen : (types[0] ?? "")));
    });
    return () => {
      isCurrent = false;
    };
  }, [workspaceID]);
  return { logTypes, service, setService };
}
