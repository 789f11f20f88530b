import type { SourcesSelection } from "@kit/chat/answerDetails";
import { Assets } from "@kit/foundation/Assets";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { FailedList } from "@page/controls/records/FailedList";
import { isConnectedToCloud } from "@page/state/appValues";
import { ChatConversation, type ChatConversationProps } from "./ChatConversation";
import { ChatDialog, type ChatDialogProps, ToolsDialog } from "./ChatDialogs";
import css from "./ChatScreenView.module.css";
import type { PlanArtifact } from "./chatPlan";
import { ChatHeader } from "./header/ChatHeader";
import { ChatsPanel, type ChatsPanelProps } from "./list/ChatsPanel";
import { UnsentWords } from "./UnsentWords";

export interface ChatScreenViewProps extends ChatsPanelProps, ChatConversationProps, ChatDialogProps {
  isLoading: boolean;
  /** The chat could not be read so far. The page goes on trying. */
  isUnreadable: boolean;
  tryAgain(): void;
  hasAccessToChat: boolean;
  activeStep: number;
  totalSteps: number;
  planArtifacts: PlanArtifact[];
  /** The only document that the agent may read in this chat. */
  fixedDocumentId?: string | null;
  selectedSources?: SourcesSelection;
  closeSourcesDetails(): void;
}

/** The list of chats on the left and the open chat beside it. */
export function ChatScreenView(props: ChatScreenViewProps) {
  const { chatId, chatObject, isLoading, hasAccessToChat } = props;
  const isConnected = useObservable(isConnectedToCloud);
  const isOpening = !!chatId && (isLoading || (hasAccessToChat && !chatObject?.name));
  const isOpen = chatId ? hasAccessToChat && !isOpening : !isConnected && !isDesktopShell;

  return (
    <AppBaseScreen isScrollable={false}>
      <div className={css.screen}>
        <ChatsPanel
          _coreTreeViewData={props._coreTreeViewData}
          hasNoAgents={props.hasNoAgents}
          isTreeDataLoading={props.isTreeDataLoading}
          unreadableList={props.unreadableList}
          isMoreToLoad={props.isMoreToLoad}
          loadMoreChats={props.loadMoreChats}
          selectedNode={props.selectedNode}
          handleClickOnNode={props.handleClickOnNode}
          setDialogActionOnTree={props.setDialogActionOnTree}
          handleParentActionClick={props.handleParentActionClick}
          creationOfNewChatInProgress={props.creationOfNewChatInProgress}
          isCollapsed={props.isCollapsed}
          setIsCollapsed={props.setIsCollapsed}
          showWidgetChatsHistory={props.showWidgetChatsHistory}
          handleClickOnWidgetChatsHistory={props.handleClickOnWidgetChatsHistory}
        />
        <section className={css.chat}>
          {isConnected && isOpening && !props.isUnreadable && <AppLoader caption="Loading chat" />}
          {isConnected && isOpening && props.isUnreadable && (
            <div className={css.failure} role="alert">
              <FailedList caption="This chat could not be loaded" onRetry={props.tryAgain} />
            </div>
          )}
          {isConnected && !isOpening && !isOpen && <NoChat name={chatId ? "ChatDoesNotExist" : "SelectChat"} />}
          {isConnected && !isOpening && !isOpen && <UnsentWords key={chatId} draft={props.draft} />}
          {!isConnected && isDesktopShell && <NoChat name="ChatSubscriptionError" />}
          {isOpen && (
            // Without a network the chat is hidden and not removed, so that the text in the composer is not lost.
            <div className={css.column} hidden={!isConnected && isDesktopShell}>
              {isConnected && <ChatHeader {...props} />}
              <ChatConversation {...props} />
            </div>
          )}
        </section>
      </div>
      <ChatDialog
        treeViewActionContext={props.treeViewActionContext}
        setDialogActionOnTree={props.setDialogActionOnTree}
        selectedNode={props.selectedNode}
        selectedNodeToDelete={props.selectedNodeToDelete}
        deleteNode={props.deleteNode}
        documents={props.documents}
        SaveChat={props.SaveChat}
        creationOfNewChatInProgress={props.creationOfNewChatInProgress}
      />
      <ToolsDialog selectedSources={props.selectedSources} onClose={props.closeSourcesDetails} />
    </AppBaseScreen>
  );
}

type Reason = "ChatDoesNotExist" | "SelectChat" | "ChatSubscriptionError";

/** Says why no chat is shown. */
function NoChat({ name }: { name: Reason }) {
  const isOffline = name === "ChatSubscriptionError";
  return (
    <AppPlaceholderView
      accessibilityLabel="chat-placeholder"
      icon={Assets.icons.orbit}
      size={30}
      mainCaption={isOffline ? "ChatSubscriptionErrorMainCaption" : `${name}Caption`}
      subCaption={`${name}SubCaption`}
      wrapperStyle={{ width: isOffline ? 400 : 300, height: 200, margin: "auto" }}
    />
  );
}
