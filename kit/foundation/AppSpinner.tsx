import { type CSSProperties, useState } from "react";
import css from "./AppSpinner.module.css";
import { AppView } from "./AppView";

export interface AppSpinnerProps {
  /** Milliseconds of one loop. */
  duration?: number;
  /** -1 spins without end. */
  iterations?: number;
  /** The angles at the start and at the end of each loop. */
  outputRange?: [start: string, end: string];
  size?: number;
  backgroundColor?: string;
  containerStyle?: CSSProperties;
  startColor?: string;
  endColor?: string;
}

/** A spinning ring in the middle of the space it is given. */
export function AppSpinner({
  duration = 400,
  iterations = -1,
  outputRange = ["0deg", "380deg"],
  size = 50,
  backgroundColor = "var(--backgroundColor)",
  containerStyle,
  startColor = "var(--grey)",
  endColor = "var(--primary)",
}: AppSpinnerProps) {
  // The first pace is kept, because a new one would make the running ring jump.
  const [pace] = useState({
    animationDuration: `${duration}ms`,
    animationIterationCount: iterations === -1 ? "infinite" : iterations,
  });
  const ringStyle = {
    ...pace,
    "--start_angle": outputRange[0],
    "--end_angle": outputRange[1],
    width: size,
    height: size,
    borderColor: `${startColor} ${startColor} ${endColor}`,
  } as CSSProperties;
  return (
    <AppView className={css.box} style={{ backgroundColor, ...containerStyle }}>
      <div className={css.ring} style={ringStyle} />
    </AppView>
  );
}
