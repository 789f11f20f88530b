import type { ChatViewMessage } from "@kit/chat/ChatViewMessage";
import type { Agent } from "@page/data/model/agents";
import { useEffect, useState } from "react";

/** With this id the message view shows no thumbs under the message. */
const greetingId = 2;

/** The agent's greeting. While there are no other messages, its texts alternate. */
export function useGreeting(agent: Agent | undefined, isAlone: boolean): ChatViewMessage | undefined {
  // In whole seconds like stored messages, because the first question may follow within the same second.
  const [createdAt] = useState(() => Math.floor(Date.now() / 1000));
  const [turn, setTurn] = useState(0);
  const texts = agent?.messagesOnLaunch ?? [];
  const intervalMs = texts.length > 0 ? agent?.rotateMessagesOnLaunchInterval : 0;

  useEffect(() => {
    if (!isAlone || !intervalMs) return;
    const timer = setInterval(() => setTurn((count) => count + 1), intervalMs);
    return () => clearInterval(timer);
  }, [isAlone, intervalMs]);

  if (!agent || agent.showSplashWhenEmpty) return undefined;
  const first = agent.messageOnLaunch || "Hi, how can I help you?";
  return {
    _id: greetingId,
    text: turn === 0 ? first : texts[(turn - 1) % texts.length],
    createdAt,
    user: { name: "assistant", _id: greetingId },
  };
}
