/*
 * Sends a user's rating of a generated text to the feedback service under the id of its stream.
 * The outcome appears as a toast and is also returned, so the caller gets false instead of a
 * rejected promise when storing fails.
 */
import type { HandleFeedback } from "@kit/chat/MessageViewProps";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { HumanFeedbackService } from "@page/data/services/HumanFeedbackService";

/** Stores what the user thinks of a generated text. */
export function useStreamFeedback(): HandleFeedback {
  const { user } = useUser();
  const toast = useToast();

  return async function handleFeedback(streamid, humanFeedback, type, comment, subType) {
    try {
      // The rating is stored under the user's id; a null type, comment or subtype is turned into
      // undefined.
      await HumanFeedbackService.updateFeedbackOnStream(String(streamid), {
        humanFeedback,
        humanFeedbackType: type ?? undefined,
        humanFeedbackComment: comment ?? undefined,
        humanFeedbackSubType: subType ?? undefined,
        humanFeedbackProvidedBy: user.id,
      });
      toast.show("Feedback saved", { id: "save feedback", type: "success" });
      return true;
    } catch (error) {
      console.error("Error saving feedback:", error);
      toast.show("Feedback could not be saved", { id: "save feedback", type: "danger" });
      return false;
    }
  };
}
