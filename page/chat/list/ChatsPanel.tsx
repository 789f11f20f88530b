import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { ActionButton } from "@page/controls/ActionButton";
import { steadyRegion } from "@page/controls/steadyRegion";
import { FolderTreeView } from "@page/controls/tree/FolderTreeView";
import type { TreeviewMembers } from "@page/controls/tree/TreeviewContext";
import type { TreeviewItem } from "@page/controls/tree/TreeviewItem";
import { isConnectedToCloud } from "@page/state/appValues";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import css from "./ChatsPanel.module.css";
import { ChatTour } from "./ChatTour";
import type { PickedNode } from "./useTreeSelection";

export interface ChatsPanelProps {
  /** The tree: agents, under them days, under these the chats. Missing until the chats are loaded. */
  _coreTreeViewData?: TreeviewItem[];
  /** The workspace has no agent to chat with. */
  hasNoAgents: boolean;
  isTreeDataLoading: boolean;
  /** The list that could not be read so far. */
  unreadableList?: "chats" | "agents";
  isMoreToLoad: boolean;
  loadMoreChats(): void;
  selectedNode: PickedNode | null;
  handleClickOnNode: TreeviewMembers["onSelectionChanged"];
  /** Opens a dialog: "NEW_CHAT", "EDIT_CHAT" or "DELETE_NODE". */
  setDialogActionOnTree(action: string): void;
  /** Starts a chat with an agent. */
  handleParentActionClick(agentId: string): void;
  creationOfNewChatInProgress: boolean;
  isCollapsed: boolean;
  setIsCollapsed(isCollapsed: boolean): void;
  /** The tree lists the chats of the widget and of jobs instead of the team's own. */
  showWidgetChatsHistory: boolean;
  handleClickOnWidgetChatsHistory(): void;
}

const { icons } = Assets;

/** The panel with the workspace's chats. */
export const ChatsPanel = steadyRegion(function ChatsPanel({
  _coreTreeViewData,
  hasNoAgents,
  isTreeDataLoading,
  unreadableList,
  isMoreToLoad,
  loadMoreChats,
  creationOfNewChatInProgress,
  handleParentActionClick,
  showWidgetChatsHistory,
  handleClickOnWidgetChatsHistory,
  isCollapsed,
  ...tree
}: ChatsPanelProps) {
  const { isUserContentAdmin, isUserAIEngineer, getActiveWorkspace } = useAppHelpers();
  const isConnected = useObservable(isConnectedToCloud);
  if (!isConnected) return null;

  const open = (screen: string) => appHistory.push(`/workspaces/${getActiveWorkspace()?.id}/${screen}`);
  const openHiring = () => open("settings/roles_settings/hire");
  const isOfferingMore = isMoreToLoad && !isTreeDataLoading && !isCollapsed && !!_coreTreeViewData?.length;
  return (
    <div className={css.panel}>
      <FolderTreeView
        {...tree}
        treemode="CHATS"
        foldersData={_coreTreeViewData}
        requireNormalisation={false}
        preventSortingByName
        indent={20}
        heightOffset={(isMoreToLoad ? 145 : 125) + (unreadableList ? 90 : 0)}
        initialOpen={false}
        disableVQDrag
        isCollapsed={isCollapsed}
        showCollapseTree
        editLeafAction="EDIT_CHAT"
        editLeafParentAction="EDIT_CHAT"
        deleteAction="DELETE_NODE"
        allowParentEdit={false}
        allowParentAction
        onParentActionClick={handleParentActionClick}
        showIconsOnSelection={!showWidgetChatsHistory}
        headerComponents={[
          <span key="new" className={`start_chat ${css.icon}`}>
            <AppIcon
              icon={icons.chatIcon}
              tooltip="New Chat"
              isClickable
              onPress={() => !creationOfNewChatInProgress && tree.setDialogActionOnTree("NEW_CHAT")}
            />
          </span>,
          isUserContentAdmin() && (
            <span key="hub" className={`upload_docs ${css.icon}`}>
              <AppIcon
                icon={icons.notes}
                size={20}
                tooltip="Go to Hub"
                isClickable
                onPress={() => open("mrc_contents")}
              />
            </span>
          ),
          isUserAIEngineer() && (
            <span key="separator" className={css.separator}>
              |
            </span>
          ),
          isUserAIEngineer() && (
            <AppIcon key="hire" icon={icons.hire} tooltip="Hire Agent" isClickable onPress={openHiring} />
          ),
        ]}
        {...(isUserContentAdmin() && {
          secondaryActionTitle: showWidgetChatsHistory ? "Internal" : "External",
          secondaryActionTitlePopup: showWidgetChatsHistory
            ? "Show chats from internal users"
            : "Show chats from external users and jobs",
          secondaryActionCallback: handleClickOnWidgetChatsHistory,
        })}
      />
      {!isCollapsed && unreadableList && (
        <div className={css.notice} data-under-tree={_coreTreeViewData && true} role="alert">
          <AppText>
            {`Your ${unreadableList} cannot be read at the moment. They come as soon as that is possible again.`}
          </AppText>
        </div>
      )}
      {!isCollapsed && _coreTreeViewData && hasNoAgents && (
        <div className={css.notice}>
          <AppText fontWeight="bold">No agents yet</AppText>
          {isUserAIEngineer() ? (
            <ActionButton title="Hire Agent" onPress={openHiring} />
          ) : (
            <AppText>An AI engineer of your workspace can hire one.</AppText>
          )}
        </div>
      )}
      {isOfferingMore && (
        <div className={css.more}>
          <AppText isClickable className={css.loadMore} onPress={loadMoreChats}>
            Load more
          </AppText>
        </div>
      )}
      {!isCollapsed && <ChatTour onNewChat={() => tree.setDialogActionOnTree("NEW_CHAT")} />}
    </div>
  );
});
