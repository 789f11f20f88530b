import type { QuantumNode } from "@kit/editor/documentValues";
import type { Path } from "slate";

export type ChangesetId = string | number | null;

/** One edit by an agent. Without a path it concerns the editor's selection. */
export interface CanvasOperation {
  type: string;
  path?: Path | null;
  /** In the run at the path. */
  offset?: number | null;
  text?: string | null;
  node?: QuantumNode | QuantumNode[] | null;
  properties?: Record<string, unknown> | null;
  /** Where the node at the path is split or merged. */
  position?: number | null;
}

/** An edit with the changeset to which it belongs; the edit itself may carry the id. */
export type CanvasItem =
  | { changesetId?: ChangesetId; operation: CanvasOperation }
  | (CanvasOperation & { changesetId?: ChangesetId; operation?: undefined });

/** What the platform writes into a chat's `canvasOperations`. Where both lists are there, `operations` counts. */
export interface CanvasOperationsPayload {
  operations?: CanvasItem[] | null;
  operationsByID?: Record<string, CanvasOperation[]> | null;
  currentChangeSetID?: ChangesetId;
}

export interface PendingItems {
  items: CanvasItem[];
  /** What counts as applied after them. */
  reportedId?: ChangesetId;
}

/**
 * The edits after the changeset `last`, in their order; all of them when the payload does not know it. Undefined for a
 * payload that has no list at all.
 */
export function pendingItems(payload: CanvasOperationsPayload, last?: ChangesetId): PendingItems | undefined {
  const { operations, operationsByID, currentChangeSetID } = payload;
  if (Array.isArray(operations)) {
    const given = operations.filter((item) => !!item);
    const ids = [...new Set(given.map(({ changesetId }) => changesetId))];
    const items = given.filter(after(ids, last));
    return { items, reportedId: currentChangeSetID || items.at(-1)?.changesetId };
  }
  const changesets = Object.entries(operationsByID ?? {});
  if (changesets.length === 0) return undefined;
  const ids = changesets.map(([id]) => id);
  const items = changesets.flatMap(([changesetId, edits]) =>
    Array.isArray(edits) ? edits.filter((edit) => !!edit).map((operation) => ({ changesetId, operation })) : [],
  );
  return { items: items.filter(after(ids, last)), reportedId: currentChangeSetID || ids.at(-1) };
}

function after(ids: (ChangesetId | undefined)[], last?: ChangesetId) {
  const pendingIds = new Set(last ? ids.slice(ids.indexOf(last) + 1) : ids);
  return ({ changesetId }: CanvasItem) => pendingIds.has(changesetId);
}
