import { tabStopsIn } from "@kit/foundation/tabStops";
import type { KeyboardEvent } from "react";

/** Keeps the focus in a box: after the last element, Tab goes to the first one. For the key handler of the box. */
export function keepTabInside(event: KeyboardEvent<HTMLElement>) {
  const box = event.currentTarget;
  const target = event.target as HTMLElement;
  if (event.key !== "Tab" || event.defaultPrevented || !box.contains(target)) return;
  const stops = tabStopsIn(box);
  const [first, last] = [stops[0], stops.at(-1)];
  const isLeaving = event.shiftKey ? target === first || target === box : target === last;
  if (!isLeaving && last) return;
  event.preventDefault();
  (event.shiftKey ? last : first)?.focus();
}
