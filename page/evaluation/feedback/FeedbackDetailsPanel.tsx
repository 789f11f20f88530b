import { AppForm } from "@kit/forms/AppForm";
import { subFeedbackTypeOptions } from "@kit/foundation/subFeedbackTypeOptions";
import { AppText } from "@kit/text/AppText";
import { LoadingOverlay } from "@kit/waiting/LoadingOverlay";
import type { ChatMessage } from "@page/data/model/chats";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { boolean, object, string } from "yup";
import css from "./FeedbackDetailsPanel.module.css";
import { FeedbackResolutionForm, type ResolutionValues } from "./FeedbackResolutionForm";
import { useDocumentFromFeedback } from "./useDocumentFromFeedback";
import { type FeedbackUpdate, resolutionOf } from "./useFeedbackList";

interface FeedbackDetailsPanelProps {
  feedback: ChatMessage;
  handleFeedbackUpdate: (values: FeedbackUpdate, closesAfterwards?: boolean) => Promise<boolean>;
  isFeedbackUpdateInProgress: boolean;
  members: readonly UserWorkspace[];
}

const resolutionSchema = object({
  adminResolution: string().label("Resolution").max(255, "Too long, maximum of 255 characters are allowed."),
  adminChecked: boolean().nullable(),
  autoTune: boolean(),
});

/** Somebody's feedback on an answer, with the form in which an administrator resolves it. */
export function FeedbackDetailsPanel(props: FeedbackDetailsPanelProps) {
  const { feedback, handleFeedbackUpdate, isFeedbackUpdateInProgress, members } = props;
  const { activeWorkspaceID } = useAppStateManager().state;
  const { createDocument, isCreating } = useDocumentFromFeedback(feedback);
  const isBusy = isCreating || isFeedbackUpdateInProgress;
  const { id } = feedback;

  return (
    <div className={css.panel}>
      {/* The form stays mounted under the overlay, because it holds the text that was written. */}
      <div inert={isBusy}>
        <div className={css.facts}>
          <Fact name="ID:">{id}</Fact>
          <Fact name="Username:">
            {members.find((member) => member.id === feedback.humanFeedbackProvidedBy)?.username}
          </Fact>
          <Fact name="Feedback:">{feedback.humanFeedback}</Fact>
          <Fact name="Type:">{feedback.humanFeedbackType}</Fact>
          <Fact name="Sub Type:">{categoryOf(feedback)}</Fact>
          <Fact name="Comment:">{feedback.humanFeedbackComment || "None"}</Fact>
          <AppText
            isClickable
            color="var(--primary_text)"
            onPress={() => appHistory.push(`/workspaces/${activeWorkspaceID}/chats/${feedback.chatID}`)}
          >
            Go to chat
          </AppText>
        </div>
        <AppForm<ResolutionValues>
          initialValues={resolutionOf(feedback)}
          enableReinitialize
          validationSchema={resolutionSchema}
          onSubmit={async (values) => void (await handleFeedbackUpdate({ id, ...values }))}
        >
          <FeedbackResolutionForm
            isFeedbackUpdateInProgress={isFeedbackUpdateInProgress}
            isCreationInProgress={isCreating}
            handleCreationofDocument={(values) =>
              createDocument({ id, ...values }, () => handleFeedbackUpdate({ id, ...values }, false))
            }
          />
        </AppForm>
      </div>
      {isBusy && <LoadingOverlay caption="Loading..." />}
    </div>
  );
}

const Fact = ({ name, children }: { name: string; children?: string | null }) => (
  <div className={css.fact}>
    <AppText preventTranslation fontWeight="bold">
      {name}
    </AppText>
    <AppText preventTranslation className={css.value}>
      {children}
    </AppText>
  </div>
);

const categories: Partial<Record<string, { id: string; label: string }[]>> = subFeedbackTypeOptions;

/** The category of the feedback. Some clients write its id with a capital letter. */
function categoryOf({ humanFeedbackType, humanFeedbackSubType }: ChatMessage): string {
  const id = humanFeedbackSubType?.toLowerCase();
  return categories[humanFeedbackType ?? ""]?.find((category) => category.id.toLowerCase() === id)?.label ?? "None";
}
