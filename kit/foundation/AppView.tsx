import type { ComponentProps } from "react";
import css from "./AppView.module.css";
import { classNames } from "./classNames";

export type AppViewProps = ComponentProps<"div">;

/** The box that components are laid out in: a column that is its own stacking context. */
export function AppView({ className, ...rest }: AppViewProps) {
  return <div className={classNames(css.view, className)} {...rest} />;
}
