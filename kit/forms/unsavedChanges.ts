import { createContext, useContext, useEffect, useEffectEvent, useState } from "react";

/** Each form on a page, or in a window, says whether something would be lost with it. */
export const UnsavedChangesContext = createContext(new Set<() => boolean>());

/** Counts a part of the screen among those that are asked. */
export function useChangesHere(hasChanges: () => boolean) {
  const forms = useContext(UnsavedChangesContext);
  useEffect(() => {
    forms.add(hasChanges);
    return () => void forms.delete(hasChanges);
  }, [forms, hasChanges]);
}

/**
 * For what throws forms away, such as a window's close icon: `leave` does it at once, or after a question when a form
 * holds changes. The browser's own Back asks too while `isHere`.
 */
export function useLeaving(forms: ReadonlySet<() => boolean>, isHere = true) {
  const [waiting, setWaiting] = useState<() => void>();

  function leave(go: () => void) {
    if ([...forms].some((hasChanges) => hasChanges())) setWaiting(() => go);
    else go();
  }

  const holdBack = useEffectEvent((event: NavigateEvent) => {
    // What the page itself opens, as after a save, is no way to lose something by mistake.
    if (event.navigationType !== "traverse" || !event.userInitiated || !event.cancelable) return;
    if (event.defaultPrevented) return;
    if (![...forms].some((hasChanges) => hasChanges())) return;
    event.preventDefault();
    const { key } = event.destination;
    setWaiting(() => () => void navigation.traverseTo(key));
  });
  useEffect(() => {
    if (!isHere || !("navigation" in window)) return;
    const listener = (event: NavigateEvent) => holdBack(event);
    navigation.addEventListener("navigate", listener);
    return () => navigation.removeEventListener("navigate", listener);
  }, [isHere]);

  return {
    leave,
    /** For the `DiscardQuestion`. */
    question: {
      isAsking: waiting !== undefined,
      onKeep: () => setWaiting(undefined),
      onDiscard() {
        setWaiting(undefined);
        waiting?.();
      },
    },
  };
}
