import { useUser } from "@page/auth/userContext";
import { GuidedTour, type TourEvent, type TourStep } from "@page/controls/tour/GuidedTour";
import { useUserHelperPreferences } from "@page/controls/tour/useUserHelperPreferences";

const steps: TourStep[] = [
  {
    target: ".upload_pdf",
    placement: "left",
    disableBeacon: true,
    content:
      "You can click on the upload menu button to upload documents, collaborate with live docs and create folders",
  },
  {
    target: ".document_section",
    placement: "right",
    disableBeacon: true,
    content:
      "On the right side of this module, you can see the document you have uploaded making changes to the document in real-time",
  },
  {
    target: ".documents_tree",
    placement: "right",
    disableBeacon: true,
    content: "Finally on the left side, you can see the tree view of the documents and folders you have uploaded",
  },
];

/** The users who have skipped the tour. It is shown again when the page is loaded anew. */
const skippedBy = new Set<string | undefined>();

/** Shows a new user the parts of the hub. */
export function HubTour() {
  const { user } = useUser();
  const { updateUserHelperPreferences, isUserHelperToBeDisplayed } = useUserHelperPreferences();

  function handleCallback({ index, action, lifecycle }: TourEvent) {
    if (action === "skip") skippedBy.add(user.id);
    if (index !== steps.length - 1 || action !== "next" || lifecycle !== "complete") return;
    updateUserHelperPreferences(user, { knowledgeHubTourCompleted: true }).catch((error) =>
      console.error("Error noting the end of a tour:", error),
    );
  }

  return (
    <GuidedTour
      steps={steps}
      run={!skippedBy.has(user.id) && isUserHelperToBeDisplayed("knowledgeHubTourCompleted")}
      handleCallback={handleCallback}
      spotlightClicks
    />
  );
}
