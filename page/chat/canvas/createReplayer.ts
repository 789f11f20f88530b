import type { SharedEditor } from "@kit/editor/shared/SharedEditor";
import { applyCanvasOperations, type CanvasReplayResult } from "./applyCanvasOperations";
import { type CanvasItem, type CanvasOperationsPayload, type ChangesetId, pendingItems } from "./CanvasOperations";

export interface Replay {
  payload: CanvasOperationsPayload;
  /** The changeset up to which the chat's record says that all is applied. */
  last?: ChangesetId;
}

/** How long two windows may take to hear of each other. */
const settleMs = 1000;
/** How long the window on duty may take. It may have been closed by force. */
const patienceMs = 4000;

/** Changesets are told apart by their ids; edits without one make up a changeset of their own. */
const keyOf = ({ changesetId, ...edit }: CanvasItem) => JSON.stringify(changesetId ?? edit);

/**
 * Brings an agent's changesets into a canvas that several windows show. The shared document itself holds which of them it
 * has, and which window is on duty: so each counts once, whoever hears of it, and also after a reload.
 */
export function createReplayer(editor: SharedEditor, onApplied: (lastChangesetID: ChangesetId) => void) {
  const { doc } = editor.sharedRoot;
  if (!doc) throw new Error("The canvas is not shared");
  const applied = doc.getMap<true>("canvasChangesets");
  const duty = doc.getMap<string>("canvasDuty");
  const ownId = crypto.randomUUID();
  let replay: Replay | undefined;
  let isConnected = false;
  let claimedAt = 0;
  /** Since when the window on duty has brought nothing. */
  let waitingSince: number | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** Both windows and those that come later learn of it, and go on from there. */
  function claim() {
    claimedAt = Date.now();
    duty.set("window", ownId);
  }

  function work() {
    clearTimeout(timer);
    const pending = replay && pendingItems(replay.payload, replay.last);
    const items = (pending?.items ?? []).filter((item) => !applied.has(keyOf(item)));
    if (!isConnected || items.length === 0) {
      waitingSince = undefined;
      return;
    }
    const holder = duty.get("window");
    if (!holder) return claim();
    if (holder !== ownId) {
      waitingSince ??= Date.now();
      timer = setTimeout(claim, waitingSince + patienceMs - Date.now());
      return;
    }
    const settledIn = claimedAt + settleMs - Date.now();
    if (settledIn > 0) timer = setTimeout(work, settledIn);
    else apply(items, pending?.reportedId);
  }

  function apply(items: CanvasItem[], currentChangeSetID?: ChangesetId) {
    let result: CanvasReplayResult | undefined;
    // Nobody shall take back by mistake what the agent has written.
    editor.withoutHistory(() => {
      result = applyCanvasOperations(editor, { operations: items, currentChangeSetID });
    });
    if (!result) return;
    const { success, lastChangesetID, error } = result;
    // What broke half-way stays as far as it has come.
    const reached = success ? items.length : items.findLastIndex((item) => item.changesetId === lastChangesetID) + 1;
    doc?.transact(() => {
      for (const item of items.slice(0, reached)) applied.set(keyOf(item), true);
    });
    if (success) onApplied(lastChangesetID);
    else console.error("Failed to apply canvas operations:", error);
  }

  function followOthers() {
    waitingSince = undefined;
    work();
  }
  applied.observe(followOthers);
  duty.observe(followOthers);

  return {
    /** Takes the chat's newest changesets. */
    take(newest: Replay | undefined) {
      replay = newest;
      work();
    },
    /** Only while the document is the same here and on the server can it be known what is new. */
    setConnected(isNowConnected: boolean) {
      isConnected = isNowConnected;
      // At once, so that the first changeset need not wait.
      if (isConnected && !duty.get("window")) claim();
      else work();
    },
    stop() {
      clearTimeout(timer);
      applied.unobserve(followOthers);
      duty.unobserve(followOthers);
      if (duty.get("window") === ownId) duty.delete("window");
    },
  };
}
