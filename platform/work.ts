import { setMaxListeners } from "node:events";
import { setTimeout } from "node:timers/promises";

export type Work = ReturnType<typeof createWork>;

/** Thrown by a piece of work that somebody has stopped. */
export class WorkStopped extends Error {}

/** The platform's background work. `pace` is how many times faster than usual it runs. */
export function createWork(pace = 1) {
  const ending = new AbortController();
  const { signal } = ending;
  // Every waiting piece of work listens to this signal, so there is no limit.
  setMaxListeners(0, signal);

  return {
    /** Aborted when the platform ends. */
    signal,
    /** Waits. Rejects when the platform ends. */
    pause: (durationMs: number) => setTimeout<void>(durationMs / pace, undefined, { signal }),
    /** Runs a piece of work that continues after the request has been answered. */
    inBackground(piece: Promise<unknown>) {
      piece.catch((error) => {
        if (!signal.aborted && !(error instanceof WorkStopped)) console.error("The platform's work has failed:", error);
      });
    },
    end: () => ending.abort(),
  };
}
