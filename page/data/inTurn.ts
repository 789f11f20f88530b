const lastWrites = new Map<string, Promise<unknown>>();

/**
 * Changes a record once all earlier changes of it are through. Two at a time could overtake each other, or each undo what
 * the other has changed.
 */
export function inTurn<Result>(recordId: string, write: () => Promise<Result>): Promise<Result> {
  const writing = (lastWrites.get(recordId) ?? Promise.resolve()).then(write, write);
  lastWrites.set(recordId, writing);
  const forget = () => lastWrites.get(recordId) === writing && lastWrites.delete(recordId);
  writing.then(forget, forget);
  return writing;
}
