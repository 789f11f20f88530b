import { useEffect, useRef } from "react";

/** For what ends late: whoever has left a form by then may have another one open, or another screen. */
export function useIsShown() {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}
