/*
 * Draws the suggestions into `document.body`, at a spot measured from the trigger's range. That
 * spot is its only state: the trigger, the candidates and the highlighted index come from the
 * caller, and a click hands the candidate back through `onChoose`.
 */
import { useLayoutEffect, useState } from "react";
import { createPortal } from "react-dom";
import type { Editor } from "slate";
import { ReactEditor } from "slate-react";
import css from "./QuantumAutoCompletionPortal.module.css";
import type { MentionTrigger } from "./useMentionTrigger";

interface QuantumAutoCompletionPortalProps {
  editor: Editor;
  trigger: MentionTrigger;
  candidates: readonly string[];
  current: number;
  onChoose: (candidate: string) => void;
}

/** A list of the names that begin with what is being typed, below it. */
export function QuantumAutoCompletionPortal(props: QuantumAutoCompletionPortalProps) {
  const { editor, trigger, candidates, current, onChoose } = props;
  const [place, setPlace] = useState<{ top: number; left: number }>();

  useLayoutEffect(() => {
    // The box is relative to the window, so the scroll offsets make it page coordinates: a top of
    // 100 after scrolling 300 gives 424. Where a range has no `getBoundingClientRect`, the list
    // stays without a place.
    const box = ReactEditor.toDOMRange(editor, trigger.range).getBoundingClientRect?.();
    if (box) setPlace({ top: box.top + window.scrollY + 24, left: box.left + window.scrollX });
  }, [editor, trigger]);

  return createPortal(
    <ul className={css.list} style={place} aria-label="Suggestions">
      {candidates.map((candidate, index) => (
        <li key={candidate}>
          <button
            type="button"
            tabIndex={-1}
            aria-current={index === current}
            // The text keeps the focus and with it the caret.
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => onChoose(candidate)}
          >
            {candidate}
          </button>
        </li>
      ))}
    </ul>,
    document.body,
  );
}
