const longestPauseMs = 15_000;

/** Reads what nothing can do without, again and again until it is there. Returns what ends it. */
export function readUntilKnown<Value>(
  read: () => Promise<Value>,
  onValue: (value: Value) => void,
  onFailure: (error: unknown) => void,
) {
  let isStopped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function attempt(pauseMs: number) {
    const reading = read();
    try {
      await reading;
    } catch (error) {
      if (isStopped) return;
      onFailure(error);
      timer = setTimeout(attempt, pauseMs, Math.min(pauseMs * 2, longestPauseMs));
      return;
    }
    if (!isStopped) onValue(await reading);
  }

  void attempt(1000);
  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
}
