import { Editor } from "slate";
import { applyOperation } from "./applyOperation";
import { type CanvasOperationsPayload, type ChangesetId, pendingItems } from "./CanvasOperations";

export interface CanvasReplayResult {
  success: boolean;
  /** The changeset up to which the canvas now has everything. */
  lastChangesetID: ChangesetId;
  appliedCount?: number;
  error?: string;
}

/** Brings an agent's edits into the canvas, from the changeset after the last applied one on. */
export function applyCanvasOperations(
  editor: Editor | null | undefined,
  payload: CanvasOperationsPayload | null | undefined,
  lastChangesetID: ChangesetId = null,
): CanvasReplayResult {
  const pending = editor && payload && pendingItems(payload, lastChangesetID);
  if (!pending) return { success: false, lastChangesetID };
  const { items, reportedId } = pending;
  if (items.length === 0) return { success: true, lastChangesetID };

  let reached = lastChangesetID;
  try {
    Editor.withoutNormalizing(editor, () => {
      for (const item of items) {
        applyOperation(editor, item.operation ?? item);
        reached = item.changesetId || reached;
      }
    });
  } catch (error) {
    console.error("Error applying canvas operations:", error);
    return { success: false, lastChangesetID: reached, error: (error as Error).message };
  }
  return { success: true, lastChangesetID: reportedId || reached, appliedCount: items.length };
}

/** Brings whole changesets into the canvas: the named ones, or all. */
export function applyAllCanvasOperations(
  editor: Editor | null | undefined,
  payload: CanvasOperationsPayload | null | undefined,
  ids: string[] | null = null,
): boolean {
  const changesets = payload?.operationsByID;
  if (!editor || !changesets) return false;
  try {
    Editor.withoutNormalizing(editor, () => {
      for (const id of ids ?? Object.keys(changesets)) {
        const edits = Object.hasOwn(changesets, id) ? changesets[id] : undefined;
        if (Array.isArray(edits)) for (const operation of edits) applyOperation(editor, operation);
      }
    });
    return true;
  } catch (error) {
    console.error("Error applying all canvas operations:", error);
    return false;
  }
}

export default { applyCanvasOperations, applyAllCanvasOperations };
