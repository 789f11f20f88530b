import { rememberPlace } from "@kit/foundation/tabStops";
import { type FocusEvent, useLayoutEffect, useRef } from "react";

/**
 * For a list: when the focused row is removed, the next row gets the focus. Otherwise Tab would start again at the top
 * of the page.
 */
export function useKeptFocus() {
  const focused = useRef<{ element: Element; findPlace: () => HTMLElement | undefined }>(undefined);
  useLayoutEffect(() => {
    if (!focused.current || focused.current.element.isConnected) return;
    if (document.activeElement === document.body) focused.current.findPlace()?.focus();
    else focused.current = undefined;
  });
  return ({ currentTarget, target }: FocusEvent) => {
    // Ignores the focus in windows that a row has opened.
    if (currentTarget.contains(target)) focused.current = { element: target, findPlace: rememberPlace(target) };
  };
}
