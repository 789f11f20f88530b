import { AppDropDown } from "@kit/fields/choice/AppDropDown";
import { Assets } from "@kit/foundation/Assets";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { FilterContainer } from "@kit/layout/FilterContainer";
import { AppText } from "@kit/text/AppText";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import type { RoutedTab } from "@page/state/useRoutedTab";
import type { ReactNode } from "react";
import { DateRangeFilter } from "../DateRangeFilter";
import { RecordList, type RecordListProps } from "../records/RecordList";
import { useLoadedRecords } from "../records/useLoadedRecords";
import { ScreenTabs, type ScreenTabsProps } from "../ScreenTabs";
import css from "./RunList.module.css";
import type { RunFilter } from "./useRunFilter";

export interface RunListProps<Run extends { id: string; _lastChangedAt?: number }, Tab extends RoutedTab>
  extends Omit<ScreenTabsProps<Tab>, "children">,
    Pick<
      RecordListProps<Run>,
      "headers" | "rowOf" | "emptyCaption" | "page" | "onPageChange" | "isPageKept" | "onEdit" | "onDelete"
    > {
  /** The store's list that holds the runs. */
  name: "trainingLogs" | "batchLogs";
  filter: RunFilter;
  onFilterChange: (change: Partial<RunFilter>) => void;
  /** The statuses that the filter offers, followed by "noFilter". */
  statuses: readonly string[];
  /** The runs of the tab that fit the filter, in any order. */
  runs: readonly Run[];
  /** The windows that the screen opens. */
  children?: ReactNode;
}

const newestFirst = (one: { _lastChangedAt?: number }, other: { _lastChangedAt?: number }) =>
  (other._lastChangedAt ?? 0) - (one._lastChangedAt ?? 0);

/** A screen that lists the platform's runs, the newest first: fine-tuning jobs or benchmark runs. */
export function RunList<Run extends { id: string; _lastChangedAt?: number }, Tab extends RoutedTab>({
  name,
  tabs,
  selectedTab,
  handleTabChange,
  actions,
  filter,
  onFilterChange,
  statuses,
  runs,
  children,
  ...listProps
}: RunListProps<Run, Tab>) {
  const { listState, reload } = useLoadedRecords(name, {});
  return (
    <AppBaseScreen contentContainerStyle={{ padding: "var(--space_s) var(--space_m) 0" }}>
      <ScreenTabs tabs={tabs} selectedTab={selectedTab} handleTabChange={handleTabChange} actions={actions}>
        <FilterContainer>
          <div className={css.filters}>
            <DateRangeFilter
              startDate={filter.startDate}
              endDate={filter.endDate}
              onUpdateStartDate={(startDate) => onFilterChange({ startDate })}
              onUpdateEndDate={(endDate) => onFilterChange({ endDate })}
            />
            <div className={css.status}>
              <AppText>Status</AppText>
              <AppDropDown
                accessibilityLabel="Status"
                items={[...statuses, "noFilter"]}
                translateLabels
                selectedValue={filter.status}
                onValueChange={(status) => onFilterChange({ status })}
                isElevated={false}
                wrapperContainer={{ width: 180 }}
              />
            </div>
          </div>
        </FilterContainer>
        {runs.length === 0 && listState === "loading" ? (
          <LoadingOverlay caption="" />
        ) : (
          <RecordList
            records={runs.toSorted(newestFirst)}
            onRetry={listState === "failed" ? reload : undefined}
            pageSize={25}
            mainActionLabel="Edit"
            deletionIcon={Assets.icons.close}
            // The height is a whole number of rows.
            tableStyle={{ maxHeight: "max(210px, round(down, 100vh - 242px, 35px))" }}
            {...listProps}
          />
        )}
      </ScreenTabs>
      {children}
    </AppBaseScreen>
  );
}
