import type { SourcesSelection } from "@kit/chat/answerDetails";
import { useObservable } from "@kit/foundation/ObservableValue";
import { useTheme } from "@kit/foundation/theme/theme";
import { withStreamingMark } from "@kit/text/streamingMark";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useTextToSpeech } from "@page/controls/speech/useTextToSpeech";
import { S3downloadUrlRequest } from "@page/controls/storedFiles";
import { useCollapsedTree } from "@page/controls/tree/useCollapsedTree";
import { useSinglePress } from "@page/controls/useSinglePress";
import { isVeryLargeScreen } from "@page/state/appValues";
import { useParams } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useState } from "react";
import { useAnswerFeedback } from "./answer/useAnswerFeedback";
import { useLiveChat } from "./answer/useLiveChat";
import { ChatScreenView } from "./ChatScreenView";
import { useCanvas } from "./canvas/useCanvas";
import { chatValues } from "./chatValues";
import { useChatsTree } from "./list/useChatsTree";
import { isNewChatAddress, useNewChatAddress } from "./list/useNewChatAddress";
import { useTreeSelection } from "./list/useTreeSelection";
import { useAgentHosting } from "./sending/useAgentHosting";
import { useAttachments } from "./sending/useAttachments";
import { useSendMessage } from "./sending/useSendMessage";
import { useChatActions } from "./useChatActions";
import { useFormMessages } from "./useFormMessages";
import { useOpenChat } from "./useOpenChat";
import { usePlanApproval } from "./usePlanApproval";
import { usePrimaryAgent } from "./usePrimaryAgent";

/** In windows up to this width the tree lies over the chat. `ChatsPanel.module.css` uses the same width. */
const widthForBoth = 655;

/** The chat screen: the list of the workspace's chats, and the chat that the address names. */
export function ChatScreenContainer() {
  const { chatId } = useParams();
  const { state } = useAppStateManager();
  const { getAgent } = useAppHelpers();
  const { mode } = useTheme();
  const toast = useToast();

  const { showOwnChats, ...tree } = useChatsTree();
  const collapsing = useCollapsedTree(chatId, widthForBoth);
  const selection = useTreeSelection(chatId);
  const { chat, isLoading, ...opening } = useOpenChat(isNewChatAddress(chatId) ? undefined : chatId);
  const { startChat, deleteChat, isDeleting, ...actions } = useChatActions(chat, () => {
    showOwnChats();
    collapsing.setIsCollapsed(true);
  });
  const isStartingChat = useNewChatAddress(chatId, startChat);
  const [startChatOnce] = useSinglePress((agentId: string) => startChat(agentId));

  const openChat = useObservable(chat.state);
  const attempts = useObservable(chat.draft.attempts);
  const primaryAgent = usePrimaryAgent(chat)();
  const planner = getAgent(openChat.chatObject?.plannerAgent);
  const agentHosting = useAgentHosting(primaryAgent);
  useLiveChat(chat);
  const sending = useSendMessage(chat, agentHosting);
  const attachments = useAttachments(chat);
  const canvas = useCanvas(chat, () => !isVeryLargeScreen() && collapsing.setIsCollapsed(true));
  const handleFeedback = useAnswerFeedback(chat);
  const updatePlanApprovalState = usePlanApproval(chat);
  const { updateText, ...speech } = useTextToSpeech();
  // biome-ignore lint/correctness/useExhaustiveDependencies: reading aloud ends when another chat opens
  useEffect(() => speech.stopAudio, [chat]);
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
      handleParentActionClick={startChatOnce}
      deleteNode={(node) => node && node.id === selection.selectedNode?.id && deleteChat(node.id)}
      {...opening}
      isLoading={isStartingChat || isLoading}
      {...chatValues(openChat, attempts, { agent: primaryAgent, planner }, mode)}
      draft={chat.draft}
      primaryAgent={primaryAgent}
      agentHosting={agentHosting}
      cursor={withStreamingMark("", mode).trim()}
      {...sending}
      {...attachments}
      {...canvas}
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
