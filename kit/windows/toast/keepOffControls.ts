const controls = "a, button, input, select, textarea, [role=button], [contenteditable=true]";
const gapPx = 10;

/** Raises the toasts at the window's lower edge until they cover nothing that can be pressed or typed into. */
export function keepOffControls(host: HTMLElement) {
  host.style.translate = "none";
  const places = [...host.children].map((toast) => toast.getBoundingClientRect());
  const lowest = Math.max(...places.map(({ bottom }) => bottom));
  let rise = 0;
  for (;;) {
    const covered = places
      .flatMap((place) => controlsUnder(place, rise))
      .map((control) => control.getBoundingClientRect());
    if (covered.length === 0) break;
    rise = lowest - Math.min(...covered.map(({ top }) => top)) + gapPx;
    // Where everything can be pressed the usual place is the best one. Toasts let presses through.
    if (rise > window.innerHeight / 2) return;
  }
  host.style.translate = `0 ${-rise}px`;
}

/** Steps smaller than the smallest control. */
const stepPx = 15;

function controlsUnder({ left, right, top, bottom }: DOMRect, rise: number): Element[] {
  const found = new Set<Element>();
  for (let x = left; x < right + stepPx; x += stepPx) {
    for (let y = top; y < bottom + stepPx; y += stepPx) {
      const control = document.elementFromPoint?.(Math.min(x, right), Math.min(y, bottom) - rise)?.closest(controls);
      if (control) found.add(control);
    }
  }
  return [...found];
}
