import { rememberPlace } from "@kit/foundation/tabStops";
import { type FocusEvent, useLayoutEffect, useRef } from "react";

/** For a list: when the row that has the keyboard goes, the next one gets it. Otherwise it would begin at the page's top. */
export function useKeptFocus() {
  const focused = useRef<{ element: Element; findPlace: () => HTMLElement | undefined }>(undefined);
  useLayoutEffect(() => {
    if (!focused.current || focused.current.element.isConnected) return;
    if (document.activeElement === document.body) focused.current.findPlace()?.focus();
    else focused.current = undefined;
  });
  return ({ currentTarget, target }: FocusEvent) => {
    // What a row has opened lies elsewhere in the page.
    if (currentTarget.contains(target)) focused.current = { element: target, findPlace: rememberPlace(target) };
  };
}
