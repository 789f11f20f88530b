/*
 * Draws two line elements with a text between them, in one row whose style the caller can extend.
 */
import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./HorizontalSeparator.module.css";

export interface HorizontalSeparatorProps {
  /**
   * If it is left out, the label element is still drawn, empty, between the two lines.
   */
  text?: string;
  separatorContainer?: CSSProperties;
}

/** A divider line with a label in its middle. */
export function HorizontalSeparator({ text, separatorContainer }: HorizontalSeparatorProps) {
  return (
    <AppView className={css.row} style={separatorContainer}>
      <div className={css.line} />
      <AppText className={css.label}>{text}</AppText>
      <div className={css.line} />
    </AppView>
  );
}
