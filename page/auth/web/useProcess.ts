import { useRef } from "react";
import type { ProcessProps } from "./AuthView";

/** Gives what runs a request under the shared flag, unless one runs already. */
export function useProcess({ isAsyncProcessInProgress, setIsAsyncProcessInProgress }: ProcessProps) {
  // Of two quick presses, the second comes before the flag is drawn.
  const isRunning = useRef(false);
  return async (request: () => Promise<void>) => {
    if (isAsyncProcessInProgress || isRunning.current) return;
    isRunning.current = true;
    setIsAsyncProcessInProgress(true);
    try {
      await request();
    } finally {
      isRunning.current = false;
      setIsAsyncProcessInProgress(false);
    }
  };
}
