import { useEffectEvent, useLayoutEffect, useSyncExternalStore } from "react";

function followHistory(onChange: () => void) {
  addEventListener("popstate", onChange);
  return () => removeEventListener("popstate", onChange);
}

/** Reads the page's address at first, and again whenever a drawing finds another one. */
export function useAddress(read: (address: string) => void) {
  const address = useSyncExternalStore(followHistory, () => location.href);
  const readLatest = useEffectEvent(read);
  useLayoutEffect(() => readLatest(address), [address]);
}
