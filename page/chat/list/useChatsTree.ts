import { useObservable } from "@kit/foundation/ObservableValue";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { readUntilKnown } from "@page/session/readUntilKnown";
import type { StoredChat } from "@page/state/AppState";
import { isConnectedToCloud, userType } from "@page/state/appValues";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useMemo, useState } from "react";
import type { ChatsPanelProps } from "./ChatsPanel";
import { buildChatsTree, shownChats } from "./chatsTree";

/** The workspace's chats as the panel shows them. */
export function useChatsTree() {
  const { chats, agents, chatsLoaded, activeWorkspaceID, listStates } = useAppStateManager().state;
  const { loadChats, isChatHistoryLoaded, setIsChatHistoryLoaded } = useAppHelpers();
  const toast = useToast();
  const role = useObservable(userType);
  const isConnected = useObservable(isConnectedToCloud);
  const [showWidgetChatsHistory, setShowWidgetChatsHistory] = useState(false);
  /**
   * Names the list that the store holds: its workspace and its kind. Right after a change the store still holds the
   * list before.
   */
  const [loadedList, setLoadedList] = useState("");
  const [isListFailing, setIsListFailing] = useState(false);
  const wantedList = `${activeWorkspaceID} ${showWidgetChatsHistory}`;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another role may see other chats
  useEffect(() => {
    if (!activeWorkspaceID || (!role && isConnected)) return;
    // When the connection is lost, the list that was read stays.
    if (!isConnected && loadedList === wantedList) return;
    return readUntilKnown(
      () => loadChats(showWidgetChatsHistory, true),
      () => {
        setLoadedList(wantedList);
        setIsListFailing(false);
      },
      (error) => {
        reportFailure(error);
        setIsListFailing(true);
      },
    );
  }, [activeWorkspaceID, showWidgetChatsHistory, role, isConnected]);

  /** Reads the next chats, or the first ones again. When that fails, the chats that were read before stay. */
  async function loadFurther(isReset: boolean) {
    try {
      await loadChats(showWidgetChatsHistory, isReset);
    } catch (error) {
      reportFailure(error);
      setIsChatHistoryLoaded(true);
      toast.show("Not all of your chats could be read. Please try again later.", { type: "danger" });
    }
  }

  const shown = useMemo(() => shownChats(chats, showWidgetChatsHistory), [chats, showWidgetChatsHistory]);
  // Built again only when something changes that the tree shows: an answer changes a chat's record many times.
  const places = useMemo(() => shown.map(placeOf).join("\n"), [shown]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `places` holds everything that the tree shows of the chats
  const tree = useMemo(() => buildChatsTree(shown, agents), [places, agents]);

  // The tree waits for the agents. Without them it would show every chat as one whose agent was deleted.
  const areAgentsAwaited = isConnected && (listStates.agents ?? "loading") === "loading";
  const areChatsLoaded = loadedList === wantedList;
  const unreadableList: ChatsPanelProps["unreadableList"] =
    isListFailing && !areChatsLoaded ? "chats" : listStates.agents === "failed" ? "agents" : undefined;
  return {
    _coreTreeViewData: areChatsLoaded && !areAgentsAwaited ? tree : undefined,
    hasNoAgents: agents.length === 0 && listStates.agents === "ready",
    isTreeDataLoading: !isChatHistoryLoaded,
    unreadableList,
    isMoreToLoad: !chatsLoaded,
    loadMoreChats: () => void loadFurther(false),
    showWidgetChatsHistory,
    handleClickOnWidgetChatsHistory() {
      appHistory.push(`/workspaces/${activeWorkspaceID}/chats`);
      setShowWidgetChatsHistory(!showWidgetChatsHistory);
    },
    /** Reads the team's own chats again and lists them. */
    showOwnChats() {
      if (showWidgetChatsHistory) setShowWidgetChatsHistory(false);
      else void loadFurther(true);
    },
  };
}

const reportFailure = (error: unknown) => console.error("Error loading chats:", error);

const placeOf = ({ id, createdAt, primaryRole, visibility, name, description }: StoredChat) =>
  JSON.stringify([id, createdAt, primaryRole, visibility, name, description]);
