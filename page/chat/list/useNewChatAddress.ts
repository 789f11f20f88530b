import { useUser } from "@page/auth/userContext";
import { appHistory } from "@page/state/Routing";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useRef, useState } from "react";

const prefix = "newchat_";

/**
 * Whether the address asks for a new chat. Other screens use such an address, with an agent's id in place of the
 * chat's.
 */
export const isNewChatAddress = (chatId?: string) => chatId?.startsWith(prefix) === true;

type StartChat = (agentId: string, open: (address: string) => void) => Promise<boolean>;

/** Starts the chat that such an address asks for, once. Returns whether it is being started. */
export function useNewChatAddress(chatId: string | undefined, startChat: StartChat): boolean {
  const { activeWorkspaceID } = useAppStateManager().state;
  const userId = useUser().user.id;
  const startedFor = useRef<string>(undefined);
  const [failedFor, setFailedFor] = useState<string>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: each address starts one chat
  useEffect(() => {
    if (!isNewChatAddress(chatId)) startedFor.current = undefined;
    else if (activeWorkspaceID && userId && startedFor.current !== chatId) start(chatId ?? "");
  }, [chatId, activeWorkspaceID, userId]);

  function start(address: string) {
    startedFor.current = address;
    const [, agentId = ""] = address.split("_");
    // Replaces this address, so that "Back" does not start another chat.
    startChat(agentId, appHistory.replace).then((isStarted) => !isStarted && setFailedFor(address));
  }

  return isNewChatAddress(chatId) && failedFor !== chatId;
}
