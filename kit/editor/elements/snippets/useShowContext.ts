/*
 * Returns a function that highlights the blocks computed as context for the given block and takes
 * the highlight away again after CONTEXT_TIMER milliseconds.
 */
import { useEffect, useRef } from "react";
import { useSlateStatic } from "slate-react";
import { computeBlockContext } from "../../extraction/computeBlockContext";
import { QuantumConfig } from "../../library/QuantumConfig";
import { useQuantumEditor } from "../../QuantumEditorContext";
import type { Block } from "../useBlock";

/** Lights up for a moment the paragraphs that a snippet takes as its context. */
export function useShowContext(block: Block, beforeOnly = false) {
  const editor = useSlateStatic();
  const { setIndexesInContext } = useQuantumEditor();
  const timer = useRef<number>(undefined);
  // Unmounting clears the highlight if a timeout is still pending; before the first call, and
  // after the timeout has run, timer.current is undefined and nothing is reset.
  useEffect(() => () => void (timer.current && setIndexesInContext([])), [setIndexesInContext]);

  return () => {
    const [index] = block.path() ?? [];
    if (index === undefined) return;
    // Without this, the timeout of an earlier call would end the new highlight too soon.
    window.clearTimeout(timer.current);
    setIndexesInContext(computeBlockContext(index, editor, beforeOnly).blockIndexesUsedForContext);
    timer.current = window.setTimeout(() => {
      timer.current = undefined;
      setIndexesInContext([]);
    }, QuantumConfig.CONTEXT_TIMER);
  };
}
