import { useEffectEvent, useLayoutEffect, useSyncExternalStore } from "react";

function followHistory(onChange: () => void) {
  addEventListener("popstate", onChange);
  return () => removeEventListener("popstate", onChange);
}

/** Calls `read` with the page's address at the first drawing, and again whenever a drawing finds another address. */
export function useAddress(read: (address: string) => void) {
  const address = useSyncExternalStore(followHistory, () => location.href);
  const readLatest = useEffectEvent(read);
  useLayoutEffect(() => readLatest(address), [address]);
}
