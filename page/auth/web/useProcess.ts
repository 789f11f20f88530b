import { useRef } from "react";
import type { ProcessProps } from "./AuthView";

/** Returns a function that runs a request and sets the shared flag meanwhile. Only one request can run at a time. */
export function useProcess({ isAsyncProcessInProgress, setIsAsyncProcessInProgress }: ProcessProps) {
  // After two quick presses, the second one still sees the old value of the shared flag.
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
