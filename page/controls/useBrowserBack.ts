import { useEffect, useEffectEvent } from "react";

/** For windows that have no address of their own: the browser's Back leaves them, too. */
export function useBrowserBack(leave: () => void) {
  const onBack = useEffectEvent(leave);
  useEffect(() => {
    const handleBack = () => onBack();
    addEventListener("popstate", handleBack);
    return () => removeEventListener("popstate", handleBack);
  }, []);
}
