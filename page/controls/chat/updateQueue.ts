interface Version {
  id: string;
  _lastChangedAt?: number;
}

/**
 * Hands on one version of a record per display frame, the oldest first. Of a record that changes faster only the newest
 * waiting version is kept, and what arrives after a newer one is dropped.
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
