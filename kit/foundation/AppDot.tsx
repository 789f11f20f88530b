import type { CSSProperties } from "react";
import { AppView } from "./AppView";

export interface AppDotProps {
  /** The total of which a share is done. */
  count?: number;
  completedCount?: number;
  /** The completed share, from 0 to 1. Unless it is 0, it replaces the other two. */
  forcedValue?: number;
  dotSize?: number;
  dotStyle?: CSSProperties;
}

function colourOf(percentDone: number): string | undefined {
  if (percentDone < 33) return "var(--red)";
  if (percentDone < 100) return "var(--orangeBtnColor)";
  return percentDone === 100 ? "var(--green)" : undefined;
}

/** A small dot that tells by its colour how much is done. */
export function AppDot({ count = 0, completedCount, forcedValue, dotSize = 4, dotStyle }: AppDotProps) {
  if (!forcedValue && !(count > 0)) return null;
  const percentDone = forcedValue ? forcedValue * 100 : ((completedCount ?? Number.NaN) / count) * 100;
  return (
    <AppView
      style={{
        width: dotSize,
        height: dotSize,
        flex: "none",
        borderRadius: dotSize,
        backgroundColor: colourOf(percentDone),
        ...dotStyle,
      }}
    />
  );
}
