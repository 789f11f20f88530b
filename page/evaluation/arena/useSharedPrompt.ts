import type { Draft } from "@page/controls/chat/Draft";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { ArenaRound } from "./useArenaRound";

const handOverMs = 1000;

interface Prompt {
  /** The round's. */
  number?: number;
  text: string;
  /** The columns have got it. */
  isHandedOver: boolean;
  /** How often somebody wanted to hear no more. */
  stopCount: number;
}

const noPrompt: Prompt = { text: "", isHandedOver: true, stopCount: 0 };

/** What is typed once and goes to both agents. */
export function useSharedPrompt(round: ArenaRound | undefined, draft: Draft) {
  const [latest, setLatest] = useState(noPrompt);
  const prompt = latest.number === round?.number ? latest : noPrompt;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const isUnanswered = Boolean(round?.hasFailed.every(Boolean));
  // biome-ignore lint/correctness/useExhaustiveDependencies: given back once
  useEffect(() => {
    if (isUnanswered) draft.takeBack(prompt.text);
  }, [isUnanswered]);

  /** Written before the battle could start. */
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
    // The same text once more, and both agents were quicker than the moment.
    if (!prompt.isHandedOver) flushSync(handOver);
    setLatest({ number: round?.number, text, isHandedOver: false, stopCount: prompt.stopCount });
    timer.current = setTimeout(handOver, handOverMs);
    return true;
  }

  return {
    /** Empty but for a moment: the columns send each text that they have not had just before. */
    text: prompt.isHandedOver ? "" : prompt.text,
    stopCount: prompt.stopCount,

    send,
    /** Sends it once the battle has started. A start that fails gives the text back. */
    sendSoon(text: string) {
      setEarly(text);
      return Boolean(text.trim());
    },
    stop: () => setLatest({ ...prompt, number: round?.number, stopCount: prompt.stopCount + 1 }),
  };
}
