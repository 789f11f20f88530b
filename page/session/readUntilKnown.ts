const longestPauseMs = 15_000;

/**
 * Reads what nothing can do without, again and again until it is there, and at once when the network returns. A value
 * that can't be taken in is none. Returns what ends it.
 */
export function readUntilKnown<Value>(
  read: () => Promise<Value>,
  onValue: (value: Value) => void,
  onFailure: (error: unknown) => void,
) {
  let isStopped = false;
  let endPause = () => {};

  async function attempt(pauseMs: number) {
    try {
      const value = await read();
      if (!isStopped) onValue(value);
    } catch (error) {
      if (isStopped) return;
      onFailure(error);
      endPause = pause(pauseMs, () => void attempt(Math.min(pauseMs * 2, longestPauseMs)));
    }
  }

  void attempt(1000);
  return () => {
    isStopped = true;
    endPause();
  };
}

/** Returns what ends the pause without going on. */
function pause(durationMs: number, goOn: () => void) {
  const end = () => {
    clearTimeout(timer);
    removeEventListener("online", goOnNow);
  };
  const goOnNow = () => {
    end();
    goOn();
  };
  const timer = setTimeout(goOnNow, durationMs);
  addEventListener("online", goOnNow);
  return end;
}
