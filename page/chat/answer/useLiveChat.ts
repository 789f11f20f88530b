import { useObservable } from "@kit/foundation/ObservableValue";
import { isConnectedToCloud } from "@page/state/appValues";
import { useAppHelpers } from "@page/state/useAppHelpers";
import { useEffect } from "react";
import type { OpenChat } from "../OpenChat";
import { useChatRecord } from "../useChatRecord";
import { followChat } from "./followChat";

/** Follows the open chat: its record, new messages, and the answer as it grows. */
export function useLiveChat(chat: OpenChat) {
  const isConnected = useObservable(isConnectedToCloud);
  const isReadable = useObservable(chat.state).record === "read";
  const { takeRecord, writeEndOfAnswer } = useChatRecord(chat);
  const { getAgent } = useAppHelpers();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the helpers find the newest values by themselves
  useEffect(() => {
    if (!isReadable || !isConnected) return;
    const getMode = () => getAgent(chat.state().chatObject?.primaryRole)?.mode;
    return followChat(chat, { getMode, takeRecord, writeEndOfAnswer });
  }, [chat, isReadable, isConnected]);
}
