import { useTranslate } from "@kit/text/translation";
import type { ComponentProps, ReactNode } from "react";
import css from "./ComposerField.module.css";

interface ComposerFieldProps extends Omit<ComponentProps<"textarea">, "className" | "children"> {
  /** Stands at the lower edge of the text. */
  hints?: ReactNode;
  /** What can be done with the text, at its right. */
  actions: ReactNode;
  /** Files are held over it. */
  isOver?: boolean;
  /** What lies over the whole field. */
  children?: ReactNode;
}

/** Where somebody writes to agents. */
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
