import { AppDot } from "@kit/foundation/AppDot";
import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";

export interface StatusDotLabelProps {
  label: string;
  /** The name of a theme token, as in "orange". */
  color: string;
  /** The dot is shown for every number except 0. */
  dotValue?: number;
  isProgress?: boolean;
  style?: CSSProperties;
}

/** Tells what is going on, with a dot while it is in progress. */
export function StatusDotLabel({ label, color, dotValue, isProgress = true, style }: StatusDotLabelProps) {
  const themeColour = `var(--${color})`;
  return (
    <AppView style={{ flexDirection: "row", alignItems: "center", marginRight: 5, ...style }}>
      {isProgress && (
        <AppDot forcedValue={dotValue} dotSize={8} dotStyle={{ marginRight: 10, backgroundColor: themeColour }} />
      )}
      <AppText fontWeight="bold" color={themeColour}>
        {label}
      </AppText>
    </AppView>
  );
}
