import { useToast } from "@kit/windows/toast/ToastProvider";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { type ChatPlannerMetadata, isWaitingForApproval } from "./chatPlan";
import type { OpenChat } from "./OpenChat";

/** Writes into the chat that the user has approved the plan or the step that a planner asks about. */
export function usePlanApproval(chat: OpenChat) {
  const toast = useToast();

  return async function updatePlanApprovalState(messageId: string | number) {
    const message = chat.state().messages.find(({ _id }) => _id === messageId);
    if (!message) return;
    const metadata = { ...message.metadata, quickApprove: false };
    try {
      await ChatMessageService.updateChatMessage(message._id, { metadata: JSON.stringify(metadata) });
    } catch (error) {
      console.error("Error updating chat message", error);
      toast.show("chatApprovalError", { type: "danger" });
      return;
    }
    chat.changeMessage(messageId, { metadata });
    // The platform may have written the next status already, which must stay.
    const { chatObject } = chat.state();
    if (!chatObject || !isWaitingForApproval(chatObject.metadata?.planning_status)) return;
    const planned: ChatPlannerMetadata = { ...chatObject.metadata, planning_status: "planning_approved" };
    chat.update({ chatObject: { ...chatObject, metadata: planned } });
  };
}
