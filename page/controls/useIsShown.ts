import { useLayoutEffect, useRef } from "react";

/**
 * Tells code that runs after a wait whether its form is still shown. The user may have left it and opened another one.
 */
export function useIsShown() {
  const isShown = useRef(false);
  // While the next screen loads, React hides the last one and cleans up its layout effects only.
  useLayoutEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return isShown;
}
