interface Version {
  id: string;
  _lastChangedAt?: number;
}

/**
 * Applies one waiting version of a record in each display frame, the oldest first. Of each record only the newest
 * version waits, and a version that arrives after a newer one is dropped.
 */
export function createUpdateQueue<R extends Version>(apply: (version: R) => void) {
  const waiting = new Map<string, R>();
  const newest = new Map<string, number>();
  let isDraining = false;

  function step() {
    const [next] = [...waiting.values()].sort((a, b) => timeOf(a) - timeOf(b));
    isDraining = next !== undefined;
    if (!next) return;
    waiting.delete(next.id);
    requestAnimationFrame(step);
    try {
      apply(next);
    } catch (error) {
      console.error("Error processing message:", error);
    }
  }

  return function add(version: R) {
    if (timeOf(version) <= (newest.get(version.id) ?? 0)) return;
    newest.set(version.id, timeOf(version));
    waiting.set(version.id, version);
    if (!isDraining) step();
  };
}

const timeOf = ({ _lastChangedAt = 0 }: Version) => _lastChangedAt;
