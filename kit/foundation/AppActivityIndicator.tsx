import { AppSpinner, type AppSpinnerProps } from "./AppSpinner";

export interface AppActivityIndicatorProps extends AppSpinnerProps {
  /** While false nothing is drawn, so a screen can leave the indicator in place. */
  visible?: boolean;
}

/** A spinner that its owner switches on and off. */
export function AppActivityIndicator({
  visible = false,
  backgroundColor = "transparent",
  ...spinnerProps
}: AppActivityIndicatorProps) {
  return visible ? <AppSpinner backgroundColor={backgroundColor} {...spinnerProps} /> : null;
}
