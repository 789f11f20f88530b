const patienceMs = 30_000;

/**
 * Runs a piece of work and fails once it has said nothing for a while: a request that gets no answer would never end.
 * The work calls `goOn` whenever it has got further, and listens to the signal.
 */
export async function untilSilent<Result>(
  work: (goOn: () => void, signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const ending = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  function goOn() {
    clearTimeout(timer);
    timer = setTimeout(() => ending.abort(new Error("There was no answer")), patienceMs);
  }
  const silence = new Promise<never>((_, reject) => {
    ending.signal.addEventListener("abort", () => reject(ending.signal.reason));
  });
  goOn();
  try {
    return await Promise.race([work(goOn, ending.signal), silence]);
  } finally {
    clearTimeout(timer);
  }
}
