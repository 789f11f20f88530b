import { useEffect, useState } from "react";

/** Locks a switch a moment after it was ruled out, so that one sees it go off. Ends at once. */
export function useDelayedLock(isRuledOut: boolean, delayMs: number) {
  const [isLocked, setIsLocked] = useState(isRuledOut);
  useEffect(() => {
    if (!isRuledOut) return setIsLocked(false);
    const timer = setTimeout(() => setIsLocked(true), delayMs);
    return () => clearTimeout(timer);
  }, [isRuledOut, delayMs]);
  return isLocked && isRuledOut;
}
