const controls = "a[href], button, input, select, textarea, iframe, [tabindex], [contenteditable]";

function takesTab(control: HTMLElement) {
  // An editable text has no tab index of its own and is reached all the same.
  const isStop = control.tabIndex >= 0 || (control.isContentEditable && !control.hasAttribute("tabindex"));
  return isStop && !control.matches(":disabled") && control.checkVisibility?.() !== false;
}

/** What Tab reaches inside an element, in its order. */
export const tabStopsIn = (box: Element) => [...box.querySelectorAll<HTMLElement>(controls)].filter(takesTab);

/**
 * Remembers the position of a focused element. The returned function finds the element again. If it was removed or
 * disabled, it finds the one that has taken its place, such as the next row of a list.
 */
export function rememberPlace(element: Element): () => HTMLElement | undefined {
  const way: { parent: Element; position: number }[] = [];
  for (let child = element; child.parentElement; child = child.parentElement) {
    way.push({ parent: child.parentElement, position: [...child.parentElement.children].indexOf(child) });
  }
  return () => {
    if (element.isConnected && !element.matches(":disabled")) return element as HTMLElement;
    for (const { parent, position } of way) {
      const neighbours = parent.isConnected ? [...parent.children] : [];
      for (const neighbour of [...neighbours.slice(position), ...neighbours.slice(0, position).reverse()]) {
        const stop = takesTab(neighbour as HTMLElement) ? (neighbour as HTMLElement) : tabStopsIn(neighbour)[0];
        if (stop) return stop;
      }
    }
  };
}
