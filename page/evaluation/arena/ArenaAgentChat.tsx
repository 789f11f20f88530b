import { AppActivityIndicator } from "@kit/foundation/AppActivityIndicator";
import { useIsShown } from "@page/controls/useIsShown";
import { ChatVisibility } from "@page/data/model/enumerations";
import { ChatService } from "@page/data/services/ChatService";
import { createOnce } from "@page/data/services/createOnce";
import { givingRecord } from "@page/data/services/recordOperations";
import { appHistory } from "@page/state/Routing";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect, useEffectEvent } from "react";
import css from "./ArenaAgentChat.module.css";
import { ArenaChatView } from "./ArenaChatView";
import { useArenaAnswers } from "./useArenaAnswers";

const service = { create: givingRecord(ChatService.createChat), update: givingRecord(ChatService.updateChat) };

interface ArenaAgentChatProps {
  agentId?: string;
  /** The agent's name on this screen. */
  _agentName?: string | null;
  workspaceId?: string;
  chatId_prop?: string;
  /** The battle is new, so this column has to create its chat. */
  isFirstMessage: boolean;
  setIsFirstMessage: (isFirstMessage: boolean) => void;
  onChatCreated: (chatId: string) => void;
  setAgent: (agentId: string) => void;
  isWinner: boolean;
  setWinner: (agentId: string) => void;
  /** The prompt for both agents. It is sent whenever it changes to another text. */
  _inputText: string;
  /** When this number grows, the answer that is being written is stopped. */
  stopCount: number;
  onStreamStarted: () => void;
  onStreamFinished: (hasFailed: boolean) => void;
}

/** The column of one agent in a battle. */
export function ArenaAgentChat(props: ArenaAgentChatProps) {
  const { agentId, workspaceId, chatId_prop: chatId, _inputText, stopCount } = props;
  const agent = useAppHelpers().getAgent(agentId);
  useNewChat(props);
  const { send, stop, ...answers } = useArenaAnswers({
    agentId,
    agent,
    chatId,
    workspaceId,
    onStreamStarted: props.onStreamStarted,
    onStreamFinished: props.onStreamFinished,
  });

  const sendShared = useEffectEvent(send);
  useEffect(() => {
    if (_inputText) void sendShared(_inputText);
  }, [_inputText]);
  const stopAnswer = useEffectEvent(stop);
  useEffect(() => {
    if (stopCount > 0) void stopAnswer();
  }, [stopCount]);

  if (!agentId) {
    return (
      <div className={css.waiting}>
        <AppActivityIndicator visible />
      </div>
    );
  }
  return (
    <ArenaChatView
      {...answers}
      agentId={agentId}
      agentName={props._agentName}
      agent={agent}
      workspaceId={workspaceId}
      onSendEvent={send}
      setAgent={props.setAgent}
      isWinner={props.isWinner}
      setWinner={props.setWinner}
    />
  );
}

function useNewChat({ agentId, workspaceId, isFirstMessage, ...events }: ArenaAgentChatProps) {
  const isShown = useIsShown();

  const createChat = useEffectEvent(async (primaryRole: string, workspaceID: string) => {
    try {
      const { id } = await createOnce(service, {
        id: crypto.randomUUID(),
        primaryRole,
        workspaceID,
        allowMultipleRoles: false,
        creationTime: Math.floor(Date.now() / 1000),
        // With this visibility and name the chat doesn't show in the workspace's lists.
        visibility: ChatVisibility.WIDGET,
        name: "New Chat",
      });
      events.onChatCreated(id);
      events.setIsFirstMessage(false);
    } catch (error) {
      console.error("Error creating an arena chat:", error);
      if (isShown.current) appHistory.push("/error");
    }
  });
  useEffect(() => {
    if (isFirstMessage && agentId && workspaceId) void createChat(agentId, workspaceId);
  }, [isFirstMessage, agentId, workspaceId]);
}
