/** More than any window shows. */
const firstParts = 2;

export type PartQueue = ReturnType<typeof partQueue>;

/**
 * The parts of a long document that still have to be drawn. They follow the first frame one by one, or are all in it when
 * `hasOpened` is true.
 */
export function partQueue(hasOpened = false) {
  const waiting = new Set<() => void>();
  let drawnParts = 0;

  function drawFirst() {
    const [draw] = waiting;
    if (!draw) return false;
    waiting.delete(draw);
    draw();
    return true;
  }

  return {
    /** False only while the document opens: what is written later never waits. */
    isDrawnAtOnce: () => hasOpened || drawnParts++ < firstParts,
    add(draw: () => void) {
      waiting.add(draw);
      return () => void waiting.delete(draw);
    },
    /** Returns the function that stops it. */
    start() {
      hasOpened = true;
      let timer: ReturnType<typeof setTimeout>;
      const drawNext = () => {
        if (drawFirst()) timer = setTimeout(drawNext);
      };
      timer = setTimeout(drawNext);
      return () => clearTimeout(timer);
    },
    /** For keys that can lead anywhere. */
    drawAll() {
      while (drawFirst());
    },
    isEmpty: () => waiting.size === 0,
  };
}
