import { rememberPlace } from "@kit/foundation/tabStops";
import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from "react";

const fields = ["input", "textarea", "select", "[contenteditable=true]"]
  .map((field) => `${field}:not(:disabled, [readonly], [type=checkbox], [type=radio], [type=file], [type=range])`)
  .join();

/** The first field, if it stands in sight: a long text above it is there to be read. */
function firstFieldIn(box: HTMLElement) {
  const field = [...box.querySelectorAll<HTMLElement>(fields)].find((found) => found.checkVisibility?.() !== false);
  return field && field.getBoundingClientRect().top <= box.getBoundingClientRect().bottom ? field : undefined;
}

/** Fields may come later than their window, and then before the one that has the caret. Until somebody is at work there or in a newer window. */
function followFirstField(box: HTMLElement, focused: HTMLElement) {
  let held = focused;
  const observer = new MutationObserver(() => {
    const { activeElement } = document;
    const isElsewhere = activeElement !== held && activeElement !== box && box.contains(activeElement);
    const isCovered = [...document.querySelectorAll("[role=dialog]")].at(-1) !== box;
    if (isElsewhere || isCovered) return stop();
    const first = firstFieldIn(box);
    if (!first || first === held) return;
    held = first;
    first.focus({ preventScroll: true });
  });
  const work = new AbortController();
  function stop() {
    observer.disconnect();
    work.abort();
  }
  observer.observe(box, { childList: true, subtree: true });
  for (const press of ["keydown", "pointerdown"]) {
    document.addEventListener(press, stop, { capture: true, signal: work.signal });
  }
}

/** Puts the caret into a window's first field and afterwards the keyboard back where it was. */
export function useWindowFocus(layer: RefObject<HTMLElement | null>, isVisible: boolean) {
  const findOpener = useRef<() => HTMLElement | undefined>(undefined);
  const wasVisible = useRef(false);
  // Before the content is there: a field in it may take the focus at once.
  if (isVisible && !wasVisible.current) {
    const { activeElement, body } = document;
    findOpener.current = activeElement && activeElement !== body ? rememberPlace(activeElement) : undefined;
  }
  wasVisible.current = isVisible;

  /** Unless the focus has gone elsewhere already. */
  function finalFocus() {
    const { activeElement, body } = document;
    if (activeElement !== body && !layer.current?.contains(activeElement)) return false;
    return findOpener.current?.() ?? true;
  }

  const returnFocus = useEffectEvent(() => {
    const target = layer.current && finalFocus();
    if (target instanceof HTMLElement) target.focus();
  });
  useLayoutEffect(() => {
    // While this window is still there: the one below would not know that the keyboard has come back.
    if (!isVisible) returnFocus();
  }, [isVisible]);

  return {
    initialFocus() {
      const box = layer.current?.querySelector<HTMLElement>("[role=dialog]");
      if (!box) return true;
      const focused = firstFieldIn(box) ?? box;
      followFirstField(box, focused);
      return focused;
    },
    finalFocus,
  };
}
