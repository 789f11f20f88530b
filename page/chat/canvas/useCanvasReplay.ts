import type { QuantumEditor } from "@kit/editor/QuantumEditor";
import { isSharedEditor } from "@kit/editor/shared/SharedEditor";
import { readJson } from "@page/data/records";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { CanvasOperationsPayload, ChangesetId } from "./CanvasOperations";
import { createReplayer } from "./createReplayer";

/** What the chat's record says of its canvas. */
export interface CanvasProgress {
  /** Parsed or JSON text. */
  canvasOperations?: unknown;
  canvasLastChangesetID?: string | null;
  storeProgress(canvasLastChangesetID: string): Promise<void>;
}

/** Brings what the agent writes into the canvas. `onReplayed` comes after each change. */
export function useCanvasReplay(editor: QuantumEditor | undefined, progress: CanvasProgress, onReplayed: () => void) {
  const { canvasOperations, canvasLastChangesetID: last } = progress;
  const [isConnected, setIsConnected] = useState(false);
  const [replayer, setReplayer] = useState<ReturnType<typeof createReplayer>>();

  const reachedId = useRef(last);
  const isStoring = useRef(false);
  /** An agent may write faster than the chat's record can be changed. */
  async function storeReached() {
    if (isStoring.current) return;
    isStoring.current = true;
    try {
      for (let stored: typeof last; reachedId.current && stored !== reachedId.current; ) {
        stored = reachedId.current;
        await progress.storeProgress(stored);
      }
    } catch (error) {
      console.error("Failed to update canvasLastChangesetID:", error);
    }
    isStoring.current = false;
  }
  const takeProgress = useEffectEvent((reached: ChangesetId) => {
    onReplayed();
    if (!reached || String(reached) === last) return;
    reachedId.current = String(reached);
    void storeReached();
  });
  useEffect(() => {
    if (!editor || !isSharedEditor(editor)) return;
    const created = createReplayer(editor, (reached) => takeProgress(reached));
    setReplayer(created);
    return () => {
      created.stop();
      setReplayer(undefined);
    };
  }, [editor]);

  useEffect(() => {
    const payload = readJson<CanvasOperationsPayload>(canvasOperations);
    replayer?.take(payload ? { payload, last } : undefined);
  }, [replayer, canvasOperations, last]);
  useEffect(() => replayer?.setConnected(isConnected), [replayer, isConnected]);

  return { followConnection: (status: string) => setIsConnected(status === "connected") };
}
