import { useTranslate } from "@kit/text/translation";
import type { ComponentProps, ReactNode } from "react";
import css from "./ComposerField.module.css";

interface ComposerFieldProps extends Omit<ComponentProps<"textarea">, "className" | "children"> {
  /** Shown at the lower edge of the text. */
  hints?: ReactNode;
  /** The buttons at the right of the text. */
  actions: ReactNode;
  /** The user is dragging files over the field. */
  isOver?: boolean;
  /** Elements that lie over the whole field. */
  children?: ReactNode;
}

/** The field in which somebody writes to agents. */
export function ComposerField({ hints, actions, isOver, children, ...textArea }: ComposerFieldProps) {
  const label = useTranslate()("Message");
  return (
    <div className={css.composer} data-isover={isOver || undefined}>
      <div className={css.text}>
        <textarea aria-label={label} {...textArea} />
        {hints}
      </div>
      {children}
      <div className={css.actions}>{actions}</div>
    </div>
  );
}
