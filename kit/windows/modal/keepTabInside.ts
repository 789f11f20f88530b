import type { KeyboardEvent } from "react";

const focusable = "a[href], button, input, select, textarea, iframe, [tabindex], [contenteditable]";

function takesTab(control: HTMLElement) {
  // An editable text has no tab index of its own and is reached all the same.
  const isStop = control.tabIndex >= 0 || (control.isContentEditable && !control.hasAttribute("tabindex"));
  return isStop && !control.matches(":disabled") && control.checkVisibility?.() !== false;
}

/** For the key handler of a box: Tab runs round in it and never reaches the page behind. */
export function keepTabInside(event: KeyboardEvent<HTMLElement>) {
  const box = event.currentTarget;
  const target = event.target as HTMLElement;
  if (event.key !== "Tab" || event.defaultPrevented || !box.contains(target)) return;
  const controls = [...box.querySelectorAll<HTMLElement>(focusable)].filter(takesTab);
  const [first, last] = [controls[0], controls.at(-1)];
  const isLeaving = event.shiftKey ? target === first || target === box : target === last;
  if (!isLeaving && last) return;
  event.preventDefault();
  (event.shiftKey ? last : first)?.focus();
}
