import { useToast } from "@kit/windows/toast/ToastProvider";
import type { ArenaBattle } from "@page/data/model/evaluation";
import { ArenaBattleService } from "@page/data/services/ArenaBattleService";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { updateBattle } from "./arenaBattles";
import { noMode, useArenaAgents } from "./arenaModes";

export type Side = 0 | 1;
/** What belongs to the left column, and what to the right one. */
export type Sides<Value> = readonly [Value, Value];

/**
 * Two agents side by side with all that belongs to their battle, in one value: another pair of agents makes another
 * round, and what still arrives for an earlier one finds nothing to change.
 */
export interface ArenaRound {
  number: number;
  /** The one for which the agents were drawn. */
  mode: string;
  agentIds: Sides<string>;
  /** "shuffling" takes the agents away for a moment; "refused" has the same agent twice. */
  stage: "shuffling" | "starting" | "ready" | "refused" | "failed";
  battleId?: string;
  /** The columns have no chats yet. */
  isFirstMessage: boolean;
  chatIds: Sides<string | undefined>;
  isStreaming: Sides<boolean>;
  /** Agents that gave no answer to the last prompt. */
  hasFailed: Sides<boolean>;
  winnerId?: string;
}

const withSide = <Value>([left, right]: Sides<Value>, side: Side, value: Value): Sides<Value> =>
  side === 0 ? [value, right] : [left, value];

const shufflingMs = 1000;
const setupFailed = "An error occured while setting up the battle. Please try again.";

/** Draws the agents of the selected mode, and keeps their battle's record. */
export function useArenaRound() {
  const { state } = useAppStateManager();
  const { ownAgents, pool } = useArenaAgents();
  const toast = useToast();
  const [round, setRound] = useState<ArenaRound>();
  const lastNumber = useRef(0);
  const shuffling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const mode = state.selectedArenaMode;

  function open(agentIds: Sides<string>, stage: ArenaRound["stage"]): number {
    clearTimeout(shuffling.current);
    lastNumber.current += 1;
    setRound({
      number: lastNumber.current,
      mode,
      agentIds,
      stage,
      isFirstMessage: false,
      chatIds: [undefined, undefined],
      isStreaming: [false, false],
      hasFailed: [false, false],
    });
    return lastNumber.current;
  }

  function change(number: number, changesOf: (round: ArenaRound) => Partial<ArenaRound>) {
    setRound((held) => (held?.number === number ? { ...held, ...changesOf(held) } : held));
  }

  async function begin([firstAgent, secondAgent]: Sides<string>) {
    if (firstAgent === secondAgent) {
      open([firstAgent, secondAgent], "refused");
      return explainRefusal();
    }
    const number = open([firstAgent, secondAgent], "starting");
    const battle = {
      firstAgent,
      secondAgent,
      createdAt: new Date().toISOString(),
      workspaceID: state.activeWorkspaceID ?? "",
    };
    try {
      const { data } = await ArenaBattleService.createBattle_(battle);
      change(number, () => ({ battleId: data.createArenaBattle.id, isFirstMessage: true, winnerId: undefined }));
    } catch (error) {
      console.error("Error creating an arena battle:", error);
      toast.show(setupFailed, { id: setupFailed, type: "danger", placement: "bottom" });
      change(number, () => ({ stage: "failed" }));
    }
  }

  function explainRefusal() {
    const caption = "You cannot battle an agent against itself";
    toast.show(caption, { type: "warning", placement: "bottom", id: caption });
  }

  /** By chance, and never the one that the column has already. */
  function drawAgent(side: Side): string | undefined {
    const others = pool.filter(({ id }) => id !== round?.agentIds[side]);
    return others[Math.floor(Math.random() * others.length)]?.id;
  }
  const drawPair = useEffectEvent(() => {
    const [left, right] = [drawAgent(0), drawAgent(1)];
    if (left && right) return void begin([left, right]);
    toast.show("You must have at least two agents of the same type in the workspace", {
      type: "warning",
      placement: "bottom",
    });
  });
  useEffect(() => {
    if (mode !== noMode && ownAgents.length > 0) drawPair();
  }, [mode, ownAgents.length]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new round ends with its mode
  useEffect(() => () => clearTimeout(shuffling.current), [mode]);

  const { battleId, chatIds, winnerId } = round ?? {};
  const [firstAgentChatID, secondAgentChatID] = chatIds ?? [];
  useEffect(() => {
    if (battleId && firstAgentChatID && secondAgentChatID) store(battleId, { firstAgentChatID, secondAgentChatID });
  }, [battleId, firstAgentChatID, secondAgentChatID]);
  useEffect(() => {
    if (battleId && winnerId) store(battleId, { winnerID: winnerId });
  }, [battleId, winnerId]);

  return {
    /** Absent where too few agents have the selected mode: those of another one are no answer to it. */
    round: round?.mode === mode ? round : undefined,
    /** Changes the round that is shown, and not one that has followed it. */
    change,

    /** Whether a prompt can go out; "soon" after a start that had failed, which is tried again. Says why not. */
    isReadyToSend(): boolean | "soon" {
      if (round?.stage === "refused") explainRefusal();
      if (round?.stage !== "failed") return round?.stage === "ready";
      void begin(round.agentIds);
      return "soon";
    },
    setAgent(side: Side, agentId: string) {
      if (round && round.agentIds[side] !== agentId) void begin(withSide(round.agentIds, side, agentId));
    },
    /** The same agents, another battle. */
    startNewRound() {
      if (!round) return;
      open(round.agentIds, "shuffling");
      shuffling.current = setTimeout(() => void begin(round.agentIds), shufflingMs);
    },
    takeChat(number: number, side: Side, chatId: string) {
      change(number, ({ chatIds: held }) => {
        const known = withSide(held, side, chatId);
        return { chatIds: known, ...(known.every(Boolean) && { stage: "ready" }) };
      });
    },
    noteAnswer(number: number, side: Side, answer: { isStreaming: boolean; hasFailed?: boolean }) {
      change(number, ({ isStreaming, hasFailed }) => ({
        isStreaming: withSide(isStreaming, side, answer.isStreaming),
        // Only two failures after one prompt leave it unanswered.
        hasFailed: answer.isStreaming ? [false, false] : withSide(hasFailed, side, Boolean(answer.hasFailed)),
      }));
    },
  };
}

/** What ends the tries for each field of a battle that is not stored yet. */
const storing = new Map<string, () => void>();

/** Tries until it is stored, also after the arena was left. A newer value takes the place of an older one. */
function store(battleId: string, changes: Partial<ArenaBattle>) {
  const key = `${battleId} ${Object.keys(changes)}`;
  storing.get(key)?.();
  const stop = readUntilKnown(
    () => updateBattle(battleId, changes),
    () => void storing.delete(key),
    (error) => console.error("Error updating an arena battle:", error),
  );
  storing.set(key, stop);
}
