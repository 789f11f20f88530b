import { useToast } from "@kit/windows/toast/ToastProvider";
import type { ArenaBattle } from "@page/data/model/evaluation";
import { ArenaBattleService } from "@page/data/services/ArenaBattleService";
import { createOnce } from "@page/data/services/createOnce";
import { givingRecord } from "@page/data/services/recordOperations";
import { readUntilKnown } from "@page/session/readUntilKnown";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { updateBattle } from "./arenaBattles";
import { noMode, useArenaAgents } from "./arenaModes";

export type Side = 0 | 1;
/** The values of the left and of the right column. */
export type Sides<Value> = readonly [Value, Value];

/**
 * Two agents and everything that belongs to their battle. Other agents start a new round with another number, so an
 * answer that arrives for an earlier round changes nothing.
 */
export interface ArenaRound {
  number: number;
  /** The id with which the battle is created. After a failure the next try uses it again. */
  newBattleId: string;
  /** The mode for which the agents were drawn. */
  mode: string;
  agentIds: Sides<string>;
  /** In "shuffling" the agents are hidden for a moment. In "refused" both columns have the same agent. */
  stage: "shuffling" | "starting" | "ready" | "refused" | "failed";
  /** Missing until the platform has created the battle. */
  battleId?: string;
  /** The columns have to create their chats. */
  isFirstMessage: boolean;
  chatIds: Sides<string | undefined>;
  isStreaming: Sides<boolean>;
  /** The agents that have not answered the last prompt. */
  hasFailed: Sides<boolean>;
  winnerId?: string;
}

const withSide = <Value>([left, right]: Sides<Value>, side: Side, value: Value): Sides<Value> =>
  side === 0 ? [value, right] : [left, value];

const service = {
  create: givingRecord(ArenaBattleService.createBattle_),
  update: givingRecord(ArenaBattleService.updateBattle),
};

const shufflingMs = 1000;
const setupFailed = "An error occured while setting up the battle. Please try again.";

/** Draws agents of the selected mode at random and keeps the record of their battle. */
export function useArenaRound() {
  const { state } = useAppStateManager();
  const { ownAgents, pool } = useArenaAgents();
  const toast = useToast();
  const [round, setRound] = useState<ArenaRound>();
  const lastNumber = useRef(0);
  const shuffling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const mode = state.selectedArenaMode;

  function open(agentIds: Sides<string>, stage: ArenaRound["stage"], newBattleId: string = crypto.randomUUID()) {
    clearTimeout(shuffling.current);
    lastNumber.current += 1;
    setRound({
      number: lastNumber.current,
      newBattleId,
      mode,
      agentIds,
      stage,
      isFirstMessage: false,
      chatIds: [undefined, undefined],
      isStreaming: [false, false],
      hasFailed: [false, false],
    });
    return { number: lastNumber.current, id: newBattleId };
  }

  function change(number: number, changesOf: (round: ArenaRound) => Partial<ArenaRound>) {
    setRound((held) => (held?.number === number ? { ...held, ...changesOf(held) } : held));
  }

  async function begin([firstAgent, secondAgent]: Sides<string>, newBattleId?: string) {
    if (firstAgent === secondAgent) {
      open([firstAgent, secondAgent], "refused");
      return explainRefusal();
    }
    const { number, id } = open([firstAgent, secondAgent], "starting", newBattleId);
    const battle = {
      id,
      firstAgent,
      secondAgent,
      createdAt: new Date().toISOString(),
      workspaceID: state.activeWorkspaceID ?? "",
    };
    try {
      await createOnce(service, battle);
      change(number, () => ({ battleId: id, isFirstMessage: true, winnerId: undefined }));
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

  /** A random agent, but never the one that the column already has. */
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: the timer ends when the mode changes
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
    /** Undefined when too few agents have the selected mode. The round of another mode is not shown then. */
    round: round?.mode === mode ? round : undefined,
    /** Changes the round with this number, unless another one has replaced it. */
    change,

    /**
     * Whether a prompt can be sent. If not, the user is told why. After a failed start it tries again and returns
     * "soon".
     */
    isReadyToSend(): boolean | "soon" {
      if (round?.stage === "refused") explainRefusal();
      if (round?.stage !== "failed") return round?.stage === "ready";
      void begin(round.agentIds, round.newBattleId);
      return "soon";
    },
    setAgent(side: Side, agentId: string) {
      if (round && round.agentIds[side] !== agentId) void begin(withSide(round.agentIds, side, agentId));
    },
    /** Starts another battle with the same agents. */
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
        // A prompt counts as unanswered only when both agents have failed after it.
        hasFailed: answer.isStreaming ? [false, false] : withSide(hasFailed, side, Boolean(answer.hasFailed)),
      }));
    },
  };
}

/** For each change of a battle that is not stored yet: the function that stops trying. */
const storing = new Map<string, () => void>();

/** Tries until the change is stored, even after the user has left the arena. A newer value replaces an older one. */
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
