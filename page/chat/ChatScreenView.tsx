import type { SourcesSelection } from "@kit/chat/answerDetails";
import { Assets } from "@kit/foundation/Assets";
import { isDesktopShell } from "@kit/foundation/isDesktopShell";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppBaseScreen } from "@kit/layout/AppBaseScreen";
import { AppText } from "@kit/text/AppText";
import { AppLoader } from "@kit/waiting/AppLoader";
import { AppPlaceholderView } from "@kit/waiting/AppPlaceholderView";
import { isConnectedToCloud } from "@page/state/appValues";
import { ChatConversation, type ChatConversationProps } from "./ChatConversation";
import { ChatDialog, type ChatDialogProps, ToolsDialog } from "./ChatDialogs";
import css from "./ChatScreenView.module.css";
import type { PlanArtifact } from "./chatPlan";
import { ChatHeader } from "./header/ChatHeader";
import { ChatsPanel, type ChatsPanelProps } from "./list/ChatsPanel";

export interface ChatScreenViewProps extends ChatsPanelProps, ChatConversationProps, ChatDialogProps {
  isLoading: boolean;
  hasAccessToChat: boolean;
  activeStep: number;
  totalSteps: number;
  planArtifacts: PlanArtifact[];
  /** The only document that the agent may read. */
  fixedDocumentId?: string | null;
  selectedSources?: SourcesSelection;
  closeSourcesDetails(): void;
}

/** The chats on the left, and beside them the open one. */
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
          {isConnected && isOpening && <AppLoader caption="Loading chat" />}
          {isConnected && !isOpening && !isOpen && <NoChat name={chatId ? "ChatDoesNotExist" : "SelectChat"} />}
          {isConnected && !isOpening && !isOpen && <UnsentWords text={props.draft.read()} />}
          {!isConnected && isDesktopShell && <NoChat name="ChatSubscriptionError" />}
          {isOpen && (
            // Without a network it is only hidden: what the user has typed must not be lost.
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

/** Somebody may have deleted the chat in which the user was writing. */
function UnsentWords({ text }: { text: string }) {
  if (!text.trim()) return null;
  return (
    <div className={css.unsent}>
      <AppText fontWeight="bold">You had written:</AppText>
      <p dir="auto">{text}</p>
    </div>
  );
}

type Reason = "ChatDoesNotExist" | "SelectChat" | "ChatSubscriptionError";

/** Says why there is no chat to be seen. */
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
