import { classNames } from "@kit/foundation/classNames";
import type { CSSProperties, KeyboardEvent, MouseEvent, ReactNode } from "react";
import { Editor } from "slate";
import { IS_COMPOSING } from "slate-dom";
import { ReactEditor, type RenderElementProps, useSlateStatic } from "slate-react";
import type { QuantumEditor } from "../../QuantumEditor";
import { hasMod } from "../../surface/isHotKey";
import css from "./snippets.module.css";

/** How switches look in the head of a form. */
export const headSwitch = {
  showTextInputLabel: true,
  size: "small",
  labelTextStyle: { fontWeight: 400 },
  wrapperStyle: { padding: 0 },
} as const;

interface SnippetFormProps extends Pick<RenderElementProps, "attributes"> {
  label: string;
  className?: string;
  /** Of the frame. */
  colour: string;
  /** What the editor needs inside the block. */
  anchor: ReactNode;
  children: ReactNode;
}

/** A form that stands in the text. The editor ignores what is typed there. */
export function SnippetForm({ attributes, label, className, colour, anchor, children }: SnippetFormProps) {
  const editor = useSlateStatic();
  return (
    <div {...attributes} className={css.block}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset has a layout of its own */}
      <div
        role="group"
        aria-label={label}
        contentEditable={false}
        className={classNames(css.form, className)}
        style={{ "--frame": colour } as CSSProperties}
        onKeyDown={(event) => takeUndoKeys(editor, event)}
        // The framework would put the caret back into the text, and the Tab key would never get further.
        onBlur={(event) => event.stopPropagation()}
        onClick={(event) => keepCaretInField(editor, event)}
        // Edits of others wait until a word is composed, as with an input method. The framework only looks at the text.
        onCompositionStart={() => void IS_COMPOSING.set(editor, true)}
        onCompositionEnd={() => void IS_COMPOSING.set(editor, false)}
      >
        {children}
      </div>
      {anchor}
    </div>
  );
}

/** At a click in a block that is selected already, the framework would take the caret out of the clicked field. */
function keepCaretInField(editor: QuantumEditor, event: MouseEvent) {
  const [selected] = Editor.void(editor) ?? [];
  if (selected && selected === ReactEditor.toSlateNode(editor, event.currentTarget)) event.stopPropagation();
}

/** These keys undo in the document, because a field's own undo knows nothing of later changes by others. */
function takeUndoKeys(editor: QuantumEditor, event: KeyboardEvent) {
  const key = event.key.toLowerCase();
  const isRedo = (key === "z" && event.shiftKey) || (key === "y" && !event.shiftKey);
  if (!hasMod(event) || (key !== "z" && !isRedo)) return;
  event.preventDefault();
  if (isRedo) editor.redo();
  else editor.undo();
}
