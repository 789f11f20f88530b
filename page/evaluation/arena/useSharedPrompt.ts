import type { Draft } from "@page/controls/chat/Draft";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { ArenaRound } from "./useArenaRound";

const handOverMs = 1000;

interface Prompt {
  /** The number of the round to which the prompt belongs. */
  number?: number;
  text: string;
  /** Both columns have received the prompt. */
  isHandedOver: boolean;
  /** How often the user has stopped the answers. */
  stopCount: number;
}

const noPrompt: Prompt = { text: "", isHandedOver: true, stopCount: 0 };

/** The prompt that the user writes once for both agents. */
export function useSharedPrompt(round: ArenaRound | undefined, draft: Draft) {
  const [latest, setLatest] = useState(noPrompt);
  const prompt = latest.number === round?.number ? latest : noPrompt;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const isUnanswered = Boolean(round?.hasFailed.every(Boolean));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text returns to the draft only once
  useEffect(() => {
    if (isUnanswered) draft.takeBack(prompt.text);
  }, [isUnanswered]);

  /** A text that was sent before the battle has started. */
  const [early, setEarly] = useState("");
  const stage = round?.stage;
  const settleEarly = useEffectEvent(() => {
    if (stage === "ready") send(early);
    else draft.takeBack(early);
    setEarly("");
  });
  useEffect(() => {
    if (early && (stage === "ready" || stage === "failed")) settleEarly();
  }, [early, stage]);

  const handOver = () => setLatest((held) => ({ ...held, isHandedOver: true }));

  function send(text: string): boolean {
    if (!text.trim()) return false;
    clearTimeout(timer.current);
    // The columns ignore a text that doesn't change, so it is cleared first when somebody sends the same one again at
    // once.
    if (!prompt.isHandedOver) flushSync(handOver);
    setLatest({ number: round?.number, text, isHandedOver: false, stopCount: prompt.stopCount });
    timer.current = setTimeout(handOver, handOverMs);
    return true;
  }

  return {
    /** Set only for a moment, because the columns send each text that differs from the one before. */
    text: prompt.isHandedOver ? "" : prompt.text,
    stopCount: prompt.stopCount,

    send,
    /** Sends the text once the battle has started. If the start fails, the text returns to the draft. */
    sendSoon(text: string) {
      setEarly(text);
      return Boolean(text.trim());
    },
    stop: () => setLatest({ ...prompt, number: round?.number, stopCount: prompt.stopCount + 1 }),
  };
}
