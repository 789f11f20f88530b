import { useRef, useState } from "react";

/** An action that runs once at a time: further presses meanwhile do nothing, even before the button is drawn as busy. */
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
