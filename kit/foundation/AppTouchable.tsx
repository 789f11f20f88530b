import type { ComponentProps, KeyboardEvent, MouseEvent } from "react";
import css from "./AppView.module.css";
import { classNames } from "./classNames";

export type PressEvent = MouseEvent<HTMLElement> | KeyboardEvent<HTMLElement>;

export interface AppTouchableProps extends Omit<ComponentProps<"div">, "onClick"> {
  onPress?: (event: PressEvent) => void;
  isDisabled?: boolean;
  accessibilityLabel?: string;
}

/**
 * An area that can be pressed, by pointer, Enter and Space. Unlike a button element it may contain other controls. A
 * press on one of them also presses the area, unless the control stops the event.
 */
export function AppTouchable({ onPress, isDisabled, accessibilityLabel, className, ...rest }: AppTouchableProps) {
  function pressByKey(event: KeyboardEvent<HTMLDivElement>) {
    // Keys typed into a control inside bubble up to here.
    if (event.target !== event.currentTarget || (event.key !== "Enter" && event.key !== " ")) return;
    event.preventDefault();
    event.stopPropagation();
    onPress?.(event);
  }
  return (
    // biome-ignore lint/a11y/useSemanticElements: a button element may not hold other controls
    <div
      role="button"
      tabIndex={isDisabled ? undefined : 0}
      aria-disabled={isDisabled || undefined}
      aria-label={accessibilityLabel}
      className={classNames(css.touchable, className)}
      onKeyDown={isDisabled ? undefined : pressByKey}
      onClick={isDisabled ? undefined : onPress}
      {...rest}
    />
  );
}
