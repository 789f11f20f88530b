import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { WorkspaceQueryService } from "@page/data/services/WorkspaceQueryService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";
import { FeedbackListView } from "./FeedbackListView";
import { feedbackKinds } from "./feedbackKinds";
import { type FeedbackUpdate, useFeedbackList } from "./useFeedbackList";

const [firstKind] = feedbackKinds;

/** The section in which administrators read and resolve people's feedback on answers. */
export function HumanFeedbackSection() {
  const { activeWorkspaceID } = useAppStateManager().state;
  const [mainFeedbackType, setMainFeedbackType] = useState(firstKind?.key ?? "");
  const [feedbackType, setFeedbackType] = useState<string | null>(null);
  const [includeResolved, setIncludeResolved] = useState(false);
  const [limit, setLimit] = useState(1000);
  const [startDate, setStartDate] = useState<Date>();
  const [endDate, setEndDate] = useState<Date>();
  const filter = { mainFeedbackType, feedbackType, includeResolved, limit, startDate, endDate };
  const feedback = useFeedbackList(activeWorkspaceID, filter);
  const members = useMembers(activeWorkspaceID);
  const [selectedId, setSelectedId] = useState<string>();
  const [isFeedbackUpdateInProgress, setIsFeedbackUpdateInProgress] = useState(false);

  async function handleFeedbackUpdate(values: FeedbackUpdate, closesAfterwards = true) {
    setIsFeedbackUpdateInProgress(true);
    const isSaved = await feedback.update(values);
    setIsFeedbackUpdateInProgress(false);
    // After a failure the modal stays open for another try.
    if (isSaved && closesAfterwards) setSelectedId((shown) => (shown === values.id ? undefined : shown));
    return isSaved;
  }

  return (
    <FeedbackListView
      getFeedbackInProgress={feedback.isLoading}
      hasFailed={feedback.hasFailed}
      displayedFeedback={feedback.items}
      fetchLogs={feedback.load}
      routes={feedbackKinds}
      handleTabChange={({ key }) => setMainFeedbackType(key)}
      selectedFeedbackType={feedbackType}
      setSelectedFeedbackType={setFeedbackType}
      includeResolved={includeResolved}
      setIncludeResolved={setIncludeResolved}
      start={startDate}
      end={endDate}
      handleUpdateStartDate={setStartDate}
      handleUpdateEndDate={setEndDate}
      selectedFilterLimit={limit}
      setSelectedFilterLimit={setLimit}
      messageText={feedback.messageText}
      setMessageText={feedback.setMessageText}
      selectedId={selectedId}
      setSelectedId={setSelectedId}
      handleFeedbackUpdate={handleFeedbackUpdate}
      isFeedbackUpdateInProgress={isFeedbackUpdateInProgress}
      members={members}
    />
  );
}

/** The workspace's members. When they can't be loaded, the names stay empty. */
function useMembers(workspaceID?: string) {
  const [members, setMembers] = useState<UserWorkspace[]>([]);
  useEffect(() => {
    if (!workspaceID) return;
    let isWanted = true;
    WorkspaceQueryService.getWorkspaceUsers(workspaceID).then(
      ({ data }) => isWanted && setMembers(data.getUsersWorkspace ?? []),
      (error) => console.error("Error loading the members:", error),
    );
    return () => {
      isWanted = false;
    };
  }, [workspaceID]);
  return members;
}
