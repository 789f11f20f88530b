import type { SourcesSelection } from "@kit/chat/answerDetails";
import { useToast } from "@kit/display/toast/ToastProvider";
import { useObservable } from "@kit/foundation/ObservableValue";
import { useTheme } from "@kit/foundation/theme/theme";
import { withStreamingMark } from "@kit/text/streamingMark";
import { useTextToSpeech } from "@page/controls/speech/useTextToSpeech";
import { useParams } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useState } from "react";
import { useAnswerFeedback } from "./answer/useAnswerFeedback";
import { useLiveChat } from "./answer/useLiveChat";
import { ChatScreenView } from "./ChatScreenView";
import { chatValues } from "./chatValues";
import { useChatsTree } from "./list/useChatsTree";
import { useCollapsedTree } from "./list/useCollapsedTree";
import { isNewChatAddress, useNewChatAddress } from "./list/useNewChatAddress";
import { useTreeSelection } from "./list/useTreeSelection";
import { useAgentHosting } from "./sending/useAgentHosting";
import { useAttachments } from "./sending/useAttachments";
import { useSendMessage } from "./sending/useSendMessage";
import { S3downloadUrlRequest } from "./storedFiles";
import { useChatActions } from "./useChatActions";
import { useFormMessages } from "./useFormMessages";
import { useOpenChat } from "./useOpenChat";
import { usePlanApproval } from "./usePlanApproval";

/** The chat screen: the workspace's chats, and the one that the address names. */
export function ChatScreenContainer() {
  const { chatId } = useParams();
  const { state } = useAppStateManager();
  const { getAgent } = useAppHelpers();
  const { mode } = useTheme();
  const toast = useToast();

  const { showOwnChats, ...tree } = useChatsTree();
  const collapsing = useCollapsedTree(chatId);
  const selection = useTreeSelection(chatId);
  const { chat, isLoading, ...opening } = useOpenChat(isNewChatAddress(chatId) ? undefined : chatId);
  const { startChat, deleteChat, isDeleting, ...actions } = useChatActions(chat, () => {
    showOwnChats();
    collapsing.setIsCollapsed(true);
  });
  const isStartingChat = useNewChatAddress(chatId, startChat);

  const openChat = useObservable(chat.state);
  const primaryAgent = getAgent(openChat.chatObject?.primaryRole);
  const agentHosting = useAgentHosting(primaryAgent);
  useLiveChat(chat);
  const sending = useSendMessage(chat, agentHosting);
  const attachments = useAttachments(chat);
  const handleFeedback = useAnswerFeedback(chat);
  const updatePlanApprovalState = usePlanApproval(chat);
  const { updateText, ...speech } = useTextToSpeech();
  const [selectedSources, handleShowSourcesDetails] = useState<SourcesSelection>();
  useFormMessages();

  return (
    <ChatScreenView
      chatId={chatId}
      workspaceid={state.activeWorkspaceID}
      documents={state.embeddedMrcDocuments}
      S3downloadUrlRequest={S3downloadUrlRequest}
      {...tree}
      {...collapsing}
      {...selection}
      {...actions}
      isTreeDataLoading={tree.isTreeDataLoading || isDeleting}
      handleParentActionClick={startChat}
      deleteNode={(node) => node && node.id === selection.selectedNode?.id && deleteChat(node.id)}
      {...opening}
      isLoading={isStartingChat || isLoading}
      {...chatValues(openChat, primaryAgent, mode)}
      primaryAgent={primaryAgent}
      agentHosting={agentHosting}
      cursor={withStreamingMark("", mode).trim()}
      {...sending}
      {...attachments}
      handleFeedback={handleFeedback}
      updatePlanApprovalState={updatePlanApprovalState}
      {...speech}
      updateTextForSpeech={(text, id, messageId) => updateText(text, id ?? undefined, String(messageId))}
      handleCopy={() => toast.show("🎉 Copied", { type: "success" })}
      selectedSources={selectedSources}
      handleShowSourcesDetails={handleShowSourcesDetails}
      closeSourcesDetails={() => handleShowSourcesDetails(undefined)}
    />
  );
}
