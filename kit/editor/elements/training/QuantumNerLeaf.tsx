import { type PropsWithChildren, useState } from "react";
import { Editor, Node, Range, Transforms } from "slate";
import { ReactEditor, useSlateSelector, useSlateStatic } from "slate-react";
import type { NERStyle, QuantumRun } from "../../documentValues";
import { labelsOf } from "../../extraction/textMarks";
import { quietly } from "../../library/marks";
import type { QuantumEditor } from "../../QuantumEditor";
import { RemoveButton } from "../RemoveButton";
import css from "./QuantumNerLeaf.module.css";

interface QuantumNerLeafProps {
  ner: NERStyle;
  run: QuantumRun;
  readOnly?: boolean;
}

/** Words that were marked as a named entity. A click tells its label, and offers to take it away. */
export function QuantumNerLeaf({ ner, run, readOnly, children }: PropsWithChildren<QuantumNerLeafProps>) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: a click places the caret
    <mark
      className={css.entity}
      style={{ backgroundColor: ner.backgroundColor }}
      data-tooltip={ner.label}
      data-tooltip-position="top"
      onClick={() => setIsOpen(true)}
      onMouseLeave={() => setIsOpen(false)}
    >
      {children}
      {isOpen && !readOnly && <LabelPanel label={ner.label} run={run} />}
    </mark>
  );
}

/** Stands over the text, so that the line keeps its words where they are. */
function LabelPanel({ label, run }: { label: string; run: QuantumRun }) {
  const editor = useSlateStatic();
  const isShown = useSlateSelector(
    ({ selection }) =>
      selection !== null && Range.isCollapsed(selection) && Node.getIf(editor, selection.anchor.path) === run,
  );
  if (!isShown) return null;
  return (
    <span className={css.panel} contentEditable={false}>
      <span id="nerDesc" data-label={label} />
      <RemoveButton id="nerRemove" label={`Remove ${label}`} onPress={() => removeLabels(editor, run)} />
    </span>
  );
}

/** Leaves the words selected, so that they can get another label. */
function removeLabels(editor: QuantumEditor, run: QuantumRun) {
  const path = quietly(() => ReactEditor.findPath(editor, run));
  if (!path) return;
  Transforms.select(editor, Editor.range(editor, path));
  for (const mark of [...labelsOf(run), "type"]) Editor.removeMark(editor, mark);
  // The button that had the focus is gone.
  ReactEditor.focus(editor);
}
