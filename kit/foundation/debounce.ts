export interface Debounced<Args extends unknown[]> {
  /** Runs later, with the newest arguments, once nobody has called it for a while. */
  (...args: Args): void;
  /** Runs a waiting call now. */
  flush(): void;
  /** Forgets a waiting call. */
  cancel(): void;
  readonly isWaiting: boolean;
}

export function debounce<Args extends unknown[]>(run: (...args: Args) => void, quietMs: number): Debounced<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let newest: Args | undefined;

  function cancel() {
    clearTimeout(timer);
    newest = undefined;
  }
  function flush() {
    const args = newest;
    cancel();
    if (args) run(...args);
  }
  function call(...args: Args) {
    cancel();
    newest = args;
    timer = setTimeout(flush, quietMs);
  }
  return Object.defineProperty(Object.assign(call, { flush, cancel }), "isWaiting", {
    get: () => newest !== undefined,
  }) as Debounced<Args>;
}
