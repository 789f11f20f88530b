import { setMaxListeners } from "node:events";
import { setTimeout } from "node:timers/promises";

export type Work = ReturnType<typeof createWork>;

/** Thrown by a piece of work that somebody has stopped. */
export class WorkStopped extends Error {}

/** What the platform does by itself and in its own time. `pace` says how many times faster than usual that is. */
export function createWork(pace = 1) {
  const ending = new AbortController();
  const { signal } = ending;
  // Every piece that waits listens to it.
  setMaxListeners(0, signal);

  return {
    /** Aborted when the platform ends. */
    signal,
    /** Rejects when the platform ends. */
    pause: (durationMs: number) => setTimeout<void>(durationMs / pace, undefined, { signal }),
    /** For what goes on after the request has been answered. */
    inBackground(piece: Promise<unknown>) {
      piece.catch((error) => {
        if (!signal.aborted && !(error instanceof WorkStopped)) console.error("The platform's work has failed:", error);
      });
    },
    end: () => ending.abort(),
  };
}
