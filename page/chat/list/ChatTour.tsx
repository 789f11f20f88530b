import { useUser } from "@page/auth/userContext";
import { GuidedTour, type TourEvent, type TourStep } from "@page/controls/tour/GuidedTour";
import { useUserHelperPreferences } from "@page/controls/tour/useUserHelperPreferences";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useState } from "react";

const startDelayMs = 3000;
/** The people who have skipped the tour. It is shown to them again after the page was reloaded. */
const skippedBy = new Set<string | undefined>();

const uploadStep: TourStep = {
  target: ".upload_docs",
  placement: "right",
  disableBeacon: true,
  content: "You can start chatting with your docs by uploading them to the Knowledge Hub.",
};
const chatStep: TourStep = {
  target: ".start_chat",
  placement: "left",
  disableBeacon: true,
  content: "Once you have uploaded your docs and the learning process is complete, you can start chatting with them.",
};

/**
 * Leads a new user to the knowledge hub first and, on the next visit, to a first chat. Both icons are above the list of
 * chats.
 */
export function ChatTour({ onNewChat }: { onNewChat(): void }) {
  const { user } = useUser();
  const { getActiveWorkspace, isUserContentAdmin } = useAppHelpers();
  const { updateUserHelperPreferences, isUserHelperToBeDisplayed } = useUserHelperPreferences();
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsReady(true), startDelayMs);
    return () => clearTimeout(timer);
  }, []);

  // Only people who may fill the hub are led to it.
  const isAboutHub = isUserContentAdmin() && isUserHelperToBeDisplayed("knowledgeHubVisited");
  function handleCallback({ action, index }: TourEvent) {
    if (action === "skip") skippedBy.add(user.id);
    if (action !== "next" || index !== 0) return;
    // People who may not fill the hub never get the first tour. The second tour marks both as seen, because the release
    // notes wait for both.
    const passed = { knowledgeHubVisited: true, ...(!isAboutHub && { chatsTourCompleted: true }) };
    updateUserHelperPreferences(user, passed).catch((error) => console.error("Error noting the end of a tour:", error));
    if (isAboutHub) appHistory.push(`/workspaces/${getActiveWorkspace()?.id}/mrc_contents`);
    else onNewChat();
  }

  return (
    <GuidedTour
      steps={[isAboutHub ? uploadStep : chatStep]}
      run={isReady && !skippedBy.has(user.id) && (isAboutHub || isUserHelperToBeDisplayed("chatsTourCompleted"))}
      handleCallback={handleCallback}
      spotlightClicks
    />
  );
}
