import { moveInGrid } from "@kit/foundation/moveInGrid";
import { type FocusEvent, type KeyboardEvent, useEffect, useRef } from "react";

/** For a bar of buttons: the Tab key stops there once, and the arrow keys lead from button to button. */
export function useOneTabStop() {
  const bar = useRef<HTMLDivElement>(null);

  function stopAt(wanted?: Element) {
    const buttons = [...(bar.current?.querySelectorAll<HTMLButtonElement>("button:enabled") ?? [])];
    const stop = buttons.find((button) => button === wanted) ?? buttons.find(({ tabIndex }) => tabIndex === 0);
    for (const button of buttons) button.tabIndex = button === (stop ?? buttons[0]) ? 0 : -1;
  }
  // Buttons come and go.
  useEffect(() => stopAt());
  return {
    ref: bar,
    onFocus: (event: FocusEvent) => stopAt(event.target),
    onKeyDown(event: KeyboardEvent<HTMLDivElement>) {
      // Scrolling may have brought others.
      if (event.key === "Tab") stopAt(event.target as Element);
      moveInGrid(event, 0);
    },
  };
}
