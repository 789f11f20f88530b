import { untilSilent } from "./untilSilent";

const lastTurns = new Map<string, Promise<unknown>>();

/**
 * Runs a change of a record once all its earlier changes are done. Two changes at the same time could overtake or undo
 * each other. A change that gets no answer holds up the next one for a minute.
 */
export function inTurn<Result>(recordId: string, write: () => Promise<Result>): Promise<Result> {
  const before = lastTurns.get(recordId) ?? Promise.resolve();
  const writing = before.then(write);
  const turn = before.then(() => untilSilent(() => writing)).catch(() => {});
  lastTurns.set(recordId, turn);
  void turn.then(() => lastTurns.get(recordId) === turn && lastTurns.delete(recordId));
  return writing;
}
