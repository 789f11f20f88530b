import { useObservable } from "@kit/foundation/ObservableValue";
import { useToast } from "@kit/windows/toast/ToastProvider";
import { useUser } from "@page/auth/userContext";
import { shownMessage, withAgentNames, withMessages } from "@page/controls/chat/ShownMessage";
import { withoutDeleted } from "@page/data/records";
import { ChatMessageService } from "@page/data/services/ChatMessageService";
import { ChatService } from "@page/data/services/ChatService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import type { StoredChat } from "@page/state/AppState";
import { isConnectedToCloud, userType } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useMemo } from "react";
import { chatDraftOf } from "./ChatDraft";
import { canReadChat } from "./chatAccess";
import { OpenChat } from "./OpenChat";
import { useChatRecord } from "./useChatRecord";
import { usePrimaryAgent } from "./usePrimaryAgent";

const pageLength = 20;

/** Opens the chat of the address: its record, whether the user may read it, and its newest messages. */
export function useOpenChat(chatId?: string) {
  const userId = useUser().user.id;
  const chat = useMemo(() => new OpenChat(chatId, chatDraftOf(userId, chatId)), [chatId, userId]);
  useEffect(() => {
    chat.isOpen = true;
    chat.draft.forgetCarriedFiles();
    return () => {
      chat.isOpen = false;
    };
  }, [chat]);
  const { record, areMessagesLoaded, earlierCount } = useObservable(chat.state);
  useRecord(chat);
  useMessages(chat, record === "read");
  useAnswerUnderWay(chat);
  useAgentNames(chat);

  return {
    chat,
    hasAccessToChat: record !== "missing",
    isLoading: record === "loading" || (record === "read" && !areMessagesLoaded),
    allMessagesLoaded: earlierCount === 0,
    onLoadEarlier: () => chat.update({ earlierCount: Math.max(0, chat.state().earlierCount - pageLength) }),
  };
}

/** Reads the record once the user's role is known: nothing of a chat may be loaded that the user may not read. */
function useRecord(chat: OpenChat) {
  const { state, dispatch } = useAppStateManager();
  const { getChat, isUserAIEngineer } = useAppHelpers();
  const userId = useUser().user.id;
  const { openRecord } = useChatRecord(chat);
  const toast = useToast();
  const workspaceID = state.activeWorkspaceID;
  const role = useObservable(userType);
  const isConnected = useObservable(isConnectedToCloud);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the rest is only used
  useEffect(() => {
    const { id } = chat;
    if (!id || !workspaceID || (!role && isConnected)) return;

    function open(record?: StoredChat | null) {
      const reader = { userId, isAIEngineer: isUserAIEngineer() };
      if (!record || record._deleted || record.workspaceID !== workspaceID || !canReadChat(record, reader)) {
        return chat.update({ record: "missing" });
      }
      if (chat.state().record !== "read") openRecord(record);
      if (!getChat(id)) dispatch("SET_CHATS", [...state.chats, record]);
    }

    const stored = getChat(id);
    if (stored) return open(stored);
    let hasToldOfFailure = false;
    return readUntilKnown(
      () => readChat(id, isConnected),
      open,
      (error) => {
        console.error("Error loading chat:", error);
        if (!hasToldOfFailure) toast.show("errorLoadingChat", { type: "danger" });
        hasToldOfFailure = true;
      },
    );
  }, [chat, workspaceID, role, isConnected, userId]);
}

async function readChat(id: string, isConnected: boolean): Promise<StoredChat | null | undefined> {
  if (isConnected) return (await ChatService.getChat(id)).data.getChat;
  const [{ findRecord }, { DataModels }] = await Promise.all([
    import("@page/data/localRecords"),
    import("@page/data/model/DataModels"),
  ]);
  return findRecord(DataModels.Chat, id);
}

function useMessages(chat: OpenChat, isReadable: boolean) {
  useEffect(() => {
    if (!isReadable || !chat.id || chat.state().areMessagesLoaded) return;
    const { id } = chat;
    return readUntilKnown(
      async () => withoutDeleted((await ChatMessageService.getChatMessages(id)).data.messagesByChat.items),
      (records) => {
        // Events may have brought newer versions meanwhile.
        const messages = withMessages(records.map(shownMessage), chat.state().messages);
        for (const { hasEnded, _lastChangedAt } of messages) if (!hasEnded) chat.noteNews(_lastChangedAt ?? 0);
        chat.update({
          messages,
          earlierCount: Math.max(0, messages.length - pageLength),
          areMessagesLoaded: true,
        });
      },
      (error) => console.error("Error loading messages:", error),
    );
  }, [chat, isReadable]);
}

const silenceCheckMs = 10_000;

/** Whether one is under way shows only once its message and the agent are there, and whether it is lost only with time. */
function useAnswerUnderWay(chat: OpenChat) {
  const { areMessagesLoaded, isStreaming, messages } = useObservable(chat.state);
  const { judgeAnswer } = useChatRecord(chat);
  const mode = usePrimaryAgent(chat)()?.mode;
  const judge = useEffectEvent(judgeAnswer);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another mode is judged otherwise
  useEffect(() => {
    if (areMessagesLoaded) judge();
  }, [chat, areMessagesLoaded, messages.length, mode]);
  useEffect(() => {
    if (!isStreaming) return;
    const timer = setInterval(() => judge(), silenceCheckMs);
    return () => clearInterval(timer);
  }, [isStreaming]);
}

/** The workspace's agents may arrive after the messages, and a planner hands a message on from one to another. */
function useAgentNames(chat: OpenChat) {
  const { agents } = useAppStateManager().state;
  const { messages, chatObject } = useObservable(chat.state);
  const primaryRole = chatObject?.primaryRole;
  // A newer copy of a message comes without the name.
  const writers = messages.map(({ agentID, agentName }) => `${agentID} ${agentName}`).join();

  // biome-ignore lint/correctness/useExhaustiveDependencies: names depend on who writes, not on what
  useEffect(() => {
    chat.update({ messages: withAgentNames(chat.state().messages, agents, primaryRole) });
  }, [chat, writers, agents, primaryRole]);
}
