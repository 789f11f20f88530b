import type { CSSProperties } from "react";
import css from "./AppFadeView.module.css";
import { AppView, type AppViewProps } from "./AppView";
import { classNames } from "./classNames";

export interface AppFadeViewProps extends AppViewProps {
  /** The opacity when the view is first shown. */
  fromValue?: number;
  toValue?: number;
  /** Milliseconds of the transition. */
  duration?: number;
}

/** Fades its content in when it is first shown. When `toValue` changes, it fades on to the new opacity. */
export function AppFadeView({
  fromValue = 0,
  toValue = 1,
  duration = 100,
  className,
  style,
  ...rest
}: AppFadeViewProps) {
  const fade = { "--from_opacity": fromValue, "--to_opacity": toValue, "--fade_duration": `${duration}ms` };
  return (
    <AppView
      className={classNames(css.fade, className)}
      // An opacity in the element's own style would override the one from which it fades.
      style={{ ...style, opacity: undefined, ...fade } as CSSProperties}
      {...rest}
    />
  );
}
