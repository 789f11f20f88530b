export interface ViewFrame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Reports where an element lies in its parent, now and whenever its size changes. */
export function followSize(element: HTMLElement, onLayout: (frame: ViewFrame) => void) {
  const observer = new ResizeObserver(() =>
    onLayout({
      x: element.offsetLeft,
      y: element.offsetTop,
      width: element.offsetWidth,
      height: element.offsetHeight,
    }),
  );
  observer.observe(element);
  return () => observer.disconnect();
}
