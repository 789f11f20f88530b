import { useObservable } from "@kit/foundation/ObservableValue";
import { isConnectedToCloud } from "@page/state/appValues";
import { useEffect } from "react";
import type { OpenChat } from "../OpenChat";
import { useChatRecord } from "../useChatRecord";
import { usePrimaryAgent } from "../usePrimaryAgent";
import { followChat } from "./followChat";

/** Follows the open chat: its record, new messages, and the answer as it grows. */
export function useLiveChat(chat: OpenChat) {
  const isConnected = useObservable(isConnectedToCloud);
  const isReadable = useObservable(chat.state).record === "read";
  const record = useChatRecord(chat);
  const getPrimaryAgent = usePrimaryAgent(chat);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the helpers always read the newest values
  useEffect(() => {
    if (!isReadable || !isConnected) return;
    return followChat(chat, { getMode: () => getPrimaryAgent()?.mode, ...record });
  }, [chat, isReadable, isConnected]);
}
