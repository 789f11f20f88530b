import { classNames } from "@kit/foundation/classNames";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppInputLabel.module.css";

export interface AppInputLabelProps {
  label: string;
  /** Only shows an asterisk. The form checks whether the field is empty. */
  isMandatory?: boolean;
  fontWeight?: string;
  /** Keeps 10 pixels free on the left and on the top. */
  autoMargin?: boolean;
  style?: CSSProperties;
  labelTextStyle?: CSSProperties;
  id?: string;
  /** The id of the input that this label names. */
  htmlFor?: string;
}

/** The caption above an input. */
export function AppInputLabel({
  label,
  isMandatory,
  fontWeight = "bold",
  autoMargin,
  style,
  labelTextStyle,
  id,
  htmlFor,
}: AppInputLabelProps) {
  return (
    <label id={id} htmlFor={htmlFor} className={classNames(css.row, autoMargin && css.autoMargin)} style={style}>
      <AppText fontWeight={fontWeight} numberOfLines={2} style={labelTextStyle}>
        {String(label)}
      </AppText>
      {isMandatory && (
        <AppText fontWeight={fontWeight} aria-hidden style={labelTextStyle}>
          *
        </AppText>
      )}
    </label>
  );
}
