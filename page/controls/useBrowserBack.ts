import { useEffect, useEffectEvent } from "react";

/** Makes the browser's Back close a window that has no address of its own. */
export function useBrowserBack(leave: () => void) {
  const onBack = useEffectEvent(leave);
  useEffect(() => {
    const handleBack = () => onBack();
    addEventListener("popstate", handleBack);
    return () => removeEventListener("popstate", handleBack);
  }, []);
}
