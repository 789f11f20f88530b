import { classNames } from "@kit/foundation/classNames";
import { useTranslate } from "@kit/text/translation";
import type { ComponentProps } from "react";
import css from "./RemoveButton.module.css";

interface RemoveButtonProps extends Omit<ComponentProps<"button">, "children" | "onClick"> {
  label: string;
  onPress: () => void;
}

/** The "×" at something in the text. The sign comes from the style sheet, so that it is never copied with the text. */
export function RemoveButton({ label, onPress, className, ...rest }: RemoveButtonProps) {
  const translate = useTranslate();
  return (
    <button
      {...rest}
      type="button"
      contentEditable={false}
      aria-label={translate(label)}
      className={classNames(css.remove, className)}
      // The text keeps its caret.
      onMouseDown={(event) => event.preventDefault()}
      onClick={(event) => {
        event.preventDefault();
        event.stopPropagation();
        onPress();
      }}
    />
  );
}
