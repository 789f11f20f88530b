import type { HandleFeedback } from "@kit/chat/MessageViewProps";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { inTurn } from "@page/data/inTurn";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import type { OpenChat } from "../OpenChat";

/** Stores how the user rates an answer. */
export function useAnswerFeedback(chat: OpenChat): HandleFeedback {
  const { user } = useUser();
  const toast = useToast();

  return async function handleFeedback(
    messageId,
    humanFeedback,
    humanFeedbackType,
    humanFeedbackComment,
    humanFeedbackSubType,
    // A good answer needs no instruction. "Bad answer", which may be pressed again, leaves it as it is.
    humanFeedbackForInstruction = humanFeedback === "positive" ? false : undefined,
  ) {
    const id = String(messageId);
    const feedback = {
      humanFeedback,
      adminChecked: false,
      ...(humanFeedbackType && { humanFeedbackType }),
      ...(humanFeedbackSubType && { humanFeedbackSubType }),
      // The form gives an empty text when the comment was deleted, the thumbs give none at all.
      ...(humanFeedbackComment !== undefined && { humanFeedbackComment: humanFeedbackComment || null }),
      ...(humanFeedbackForInstruction !== undefined && { humanFeedbackForInstruction }),
    };
    try {
      const fields = { ...feedback, humanFeedbackProvidedBy: user.id };
      await inTurn(id, () => ChatMessageService.updateChatMessage(id, fields));
    } catch (error) {
      console.error("Error saving feedback:", error);
      toast.show("Error saving feedback", { id: `feedback ${id}`, type: "danger" });
      return false;
    }
    chat.changeMessage(id, feedback);
    toast.show("Feedback saved", { id: `feedback ${id}`, type: "success" });
    return true;
  };
}
