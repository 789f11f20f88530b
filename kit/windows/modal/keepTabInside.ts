import { tabStopsIn } from "@kit/foundation/tabStops";
import type { KeyboardEvent } from "react";

/** For the key handler of a box: Tab runs round in it and never reaches the page behind. */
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
