const controls = "a, button, input, select, textarea, [role=button], [contenteditable=true]";
const gapPx = 10;

/** Moves the toasts up from the window's lower edge until they cover no control. */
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
    // When there are controls everywhere, the toasts stay at their usual place. They let presses through.
    if (rise > window.innerHeight / 2) return;
  }
  host.style.translate = `0 ${-rise}px`;
}

/** Smaller than the smallest control, so that none is missed. */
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
