/*
 * Keeps the document in its own state, so the editor works without a caller that stores it. Every
 * change goes into that state and then to the caller's `setValue`, if there is one. The counts are
 * derived from the state on each render.
 */
import { useState } from "react";
import { AppQuantumEditor } from "../AppQuantumEditor";
import type { AppQuantumEditorProps } from "../AppQuantumEditorProps";
import { initialEditorValue } from "../documentValues";
import { getPlainText } from "../getPlainText";
import { charactesCount, wordsCount } from "../library/counts";

/** The editor with a screen around it that holds the document, counts its words and shows what is refused. */
export function SampleEditor({ value: firstValue = initialEditorValue, style, ...props }: AppQuantumEditorProps) {
  // Read at the first render only: a later `value` from the caller doesn't replace the document.
  const [value, setValue] = useState(firstValue);
  const [error, setError] = useState("");
  // With a limit of 0 the document isn't read for its text, and both counts are 0.
  const text = props.maxWords === 0 ? "" : getPlainText(value);
  return (
    <div style={{ display: "flex", flexDirection: "column", height: 600, ...style }}>
      <AppQuantumEditor
        isToolBarVisible
        forceTitle
        {...props}
        value={value}
        setValue={(next) => {
          setValue(next);
          props.setValue?.(next);
        }}
        onError={({ message }) => setError(message)}
        words={wordsCount(text)}
        characters={charactesCount(text)}
      />
      {error && <div role="alert">{error}</div>}
    </div>
  );
}
