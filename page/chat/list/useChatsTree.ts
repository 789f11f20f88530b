import { useObservable } from "@kit/foundation/ObservableValue";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { initialAppState, type StoredChat } from "@page/state/AppState";
import { isConnectedToCloud, userType } from "@page/state/appValues";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useMemo, useState } from "react";
import { buildChatsTree, shownChats } from "./chatsTree";

/** The workspace's chats, to be picked from. */
export function useChatsTree() {
  const { chats, agents, chatsLoaded, activeWorkspaceID } = useAppStateManager().state;
  const { loadChats, isChatHistoryLoaded } = useAppHelpers();
  const role = useObservable(userType);
  const isConnected = useObservable(isConnectedToCloud);
  const [showWidgetChatsHistory, setShowWidgetChatsHistory] = useState(false);
  /** What the store's list holds: it may still be another workspace's, or the other kind's. */
  const [loadedList, setLoadedList] = useState("");
  const [isListFailing, setIsListFailing] = useState(false);
  const wantedList = `${activeWorkspaceID} ${showWidgetChatsHistory}`;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another role may see other chats
  useEffect(() => {
    if (!activeWorkspaceID || (!role && isConnected)) return;
    // A connection that is lost later takes nothing away.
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

  const shown = useMemo(() => shownChats(chats, showWidgetChatsHistory), [chats, showWidgetChatsHistory]);
  // An answer changes a chat's record again and again, but not its place.
  const places = useMemo(() => shown.map(placeOf).join("\n"), [shown]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `places` has what the tree shows of the chats
  const tree = useMemo(() => buildChatsTree(shown, agents), [places, agents]);

  return {
    _coreTreeViewData: loadedList === wantedList ? tree : undefined,
    // The list with which the store starts says nothing yet.
    hasNoAgents: agents.length === 0 && agents !== initialAppState.agents,
    isTreeDataLoading: !isChatHistoryLoaded,
    isListFailing,
    isMoreToLoad: !chatsLoaded,
    loadMoreChats: () => void loadChats(showWidgetChatsHistory).catch(reportFailure),
    showWidgetChatsHistory,
    handleClickOnWidgetChatsHistory() {
      appHistory.push(`/workspaces/${activeWorkspaceID}/chats`);
      setShowWidgetChatsHistory(!showWidgetChatsHistory);
    },
    /** Reads the team's own chats again and lists them. */
    showOwnChats() {
      if (showWidgetChatsHistory) setShowWidgetChatsHistory(false);
      else void loadChats(false, true).catch(reportFailure);
    },
  };
}

const reportFailure = (error: unknown) => console.error("Error loading chats:", error);

const placeOf = ({ id, createdAt, primaryRole, visibility, name, description }: StoredChat) =>
  JSON.stringify([id, createdAt, primaryRole, visibility, name, description]);
