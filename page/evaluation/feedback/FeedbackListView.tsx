import { Assets } from "@kit/foundation/Assets";
import { dateConverter } from "@kit/foundation/dateConverter";
import { useIsWiderThan } from "@kit/foundation/useIsWiderThan";
import type { TabRoute } from "@kit/layout/AppTab";
import { ThemedTabView } from "@kit/layout/ThemedTabView";
import { AppPagination } from "@kit/records/AppPagination";
import { AppTable, type TableHeader } from "@kit/records/table/AppTable";
import { useTranslate } from "@kit/text/translation";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { PageModal } from "@page/controls/PageModal";
import { FailedList } from "@page/controls/records/FailedList";
import { RecordSectionFrame } from "@page/controls/records/RecordSectionFrame";
import type { ChatMessage } from "@page/data/model/chats";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { useState } from "react";
import { FeedbackDetailsPanel } from "./FeedbackDetailsPanel";
import { FeedbackFilterBar, type FeedbackFilterBarProps } from "./FeedbackFilterBar";
import type { FeedbackUpdate } from "./useFeedbackList";

interface FeedbackListViewProps extends Pick<FeedbackFilterBarProps, "selectedFilterLimit" | "setSelectedFilterLimit"> {
  getFeedbackInProgress: boolean;
  hasFailed: boolean;
  /** The feedback that fits the filters, in the order to show. */
  displayedFeedback: readonly ChatMessage[];
  fetchLogs: () => void;
  routes: readonly TabRoute[];
  handleTabChange: (tab: TabRoute) => void;
  selectedFeedbackType: string | null;
  setSelectedFeedbackType: (type: string) => void;
  includeResolved: boolean;
  setIncludeResolved: (isIncluded: boolean) => void;
  /** The first day of the filter. The filter bar doesn't show the days yet. */
  start?: Date;
  end?: Date;
  handleUpdateStartDate: (date: Date) => void;
  handleUpdateEndDate: (date: Date) => void;
  messageText: string;
  setMessageText: (text: string) => void;
  /** The id of the feedback that is open in the modal. */
  selectedId?: string;
  setSelectedId: (id?: string) => void;
  handleFeedbackUpdate: (values: FeedbackUpdate, closesAfterwards?: boolean) => Promise<boolean>;
  isFeedbackUpdateInProgress: boolean;
  members: readonly UserWorkspace[];
}

const headersOf = (isNarrow: boolean): TableHeader[] => [
  { title: "ID", width: isNarrow ? 0.0001 : 0.2, isSecondary: true, onPhone: "hidden" },
  { title: "Type", width: 0.2, onPhone: "small" },
  { title: "Message", width: 0.4, onPhone: "secondLine" },
  { title: "Datetime", width: 0.2, isSecondary: true },
  { title: "Resolved", width: 0.1, isSecondary: true },
  { title: "Actions", isAction: true, width: 0.1 },
];
const pageSize = 100;

export function FeedbackListView({ displayedFeedback, selectedId, setSelectedId, ...props }: FeedbackListViewProps) {
  const translate = useTranslate();
  const isNarrow = !useIsWiderThan(1123);
  const [chosenPage, setPage] = useState(1);
  const page = Math.min(chosenPage, Math.max(1, Math.ceil(displayedFeedback.length / pageSize)));
  const shown = displayedFeedback.slice((page - 1) * pageSize, page * pageSize);
  const selected = displayedFeedback.find(({ id }) => id === selectedId);
  const close = () => setSelectedId(undefined);

  const rowOf = (feedback: ChatMessage) => ({
    id: feedback.id,
    type: feedback.humanFeedbackType ?? " ",
    message: feedback.humanFeedbackComment ?? " ",
    datetime: dateConverter.ConvertTimeStampToDateString(feedback._lastChangedAt ?? 0, "en", translate, true),
    resolved: String(feedback.adminChecked ?? false),
    actions: " ",
  });

  function drawList() {
    if (props.hasFailed) return <FailedList caption="The feedback could not be loaded" onRetry={props.fetchLogs} />;
    if (shown.length === 0) {
      return (
        <AppPlaceholderView
          icon={Assets.icons.orbit}
          mainCaption="No feedback found, try changing the filters"
          wrapperStyle={{ height: 250 }}
        />
      );
    }
    return (
      <AppTable
        headers={headersOf(isNarrow)}
        items={shown.map(rowOf)}
        style={{ flex: "0 1 auto", minHeight: 0 }}
        onRowPress={({ id }) => setSelectedId(id)}
        handleDocumentSelection={({ id }) => setSelectedId(id)}
      />
    );
  }

  const filterBar = (
    <FeedbackFilterBar
      messageText={props.messageText}
      setMessageText={props.setMessageText}
      triggerFetchLogs={props.fetchLogs}
      selectedServiceType={props.selectedFeedbackType}
      setSelectedServiceType={props.setSelectedFeedbackType}
      includeResolved={props.includeResolved}
      setIncludeResolved={props.setIncludeResolved}
      showDates={false}
      startDate={props.start}
      endDate={props.end}
      onUpdateStartDate={props.handleUpdateStartDate}
      onUpdateEndDate={props.handleUpdateEndDate}
      selectedFilterLimit={props.selectedFilterLimit}
      setSelectedFilterLimit={props.setSelectedFilterLimit}
    />
  );
  return (
    <>
      <RecordSectionFrame
        searchBar={
          <ThemedTabView
            routes={props.routes}
            renderSceneObject={Object.fromEntries(props.routes.map(({ key }) => [key, () => filterBar]))}
            onTabChange={props.handleTabChange}
            nonAnimatdWrapperViewStyle={{ flex: "none" }}
            nonAnimatedTabViewStyle={{}}
          />
        }
        isLoading={props.getFeedbackInProgress}
        loadingCaption=""
      >
        {drawList()}
        {displayedFeedback.length > pageSize && (
          <AppPagination
            totalCount={displayedFeedback.length}
            pageSize={pageSize}
            currentPage={page}
            siblingCount={1}
            onPageChange={setPage}
            wrapperStyle={{ flex: "none", justifyContent: "end", height: 40 }}
          />
        )}
      </RecordSectionFrame>
      <PageModal
        isModalOpen={selected !== undefined}
        setIsModalOpen={(isOpen) => !isOpen && close()}
        closeModal={close}
        modalTitle="Feedback details"
        modalStyle={{ height: "fit-content", maxHeight: "95%", maxWidth: 700 }}
      >
        {selected && (
          <FeedbackDetailsPanel
            key={selected.id}
            feedback={selected}
            handleFeedbackUpdate={props.handleFeedbackUpdate}
            isFeedbackUpdateInProgress={props.isFeedbackUpdateInProgress}
            members={props.members}
          />
        )}
      </PageModal>
    </>
  );
}
