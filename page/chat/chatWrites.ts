const lastWrites = new Map<string, Promise<unknown>>();

/**
 * Changes a chat's record once all earlier changes of it are through. Each reads the record's version first, so two at a
 * time could overtake each other, and an answer that has ended would be marked as running.
 */
export function inTurn<Result>(chatId: string, write: () => Promise<Result>): Promise<Result> {
  const writing = (lastWrites.get(chatId) ?? Promise.resolve()).then(write, write);
  lastWrites.set(chatId, writing);
  const forget = () => lastWrites.get(chatId) === writing && lastWrites.delete(chatId);
  writing.then(forget, forget);
  return writing;
}
