import { useEffect, useState } from "react";

/** Disables a switch a moment after it was turned off, so that people see it go off. It is enabled again at once. */
export function useDelayedLock(isRuledOut: boolean, delayMs: number) {
  const [isLocked, setIsLocked] = useState(isRuledOut);
  useEffect(() => {
    if (!isRuledOut) return setIsLocked(false);
    const timer = setTimeout(() => setIsLocked(true), delayMs);
    return () => clearTimeout(timer);
  }, [isRuledOut, delayMs]);
  return isLocked && isRuledOut;
}
