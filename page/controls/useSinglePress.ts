import { useRef, useState } from "react";

/** Makes an action that does nothing while it is already running, so that quick presses start it only once. */
export function useSinglePress<Args extends unknown[]>(run: (...args: Args) => Promise<unknown>) {
  const isTaken = useRef(false);
  const [isRunning, setIsRunning] = useState(false);

  async function press(...args: Args) {
    if (isTaken.current) return;
    isTaken.current = true;
    setIsRunning(true);
    try {
      await run(...args);
    } finally {
      isTaken.current = false;
      setIsRunning(false);
    }
  }
  return [press, isRunning] as const;
}
