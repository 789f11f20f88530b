/*
 * Draws a row with an optional label and a button that acts as a switch. It keeps no state: a
 * press reports the opposite of `isTicked`, and the switch turns when the caller passes the new
 * value back. The remaining button props are spread before the fixed attributes, so a caller can't
 * replace the role, the type or the click handler.
 */
import { useTranslate } from "@kit/text/translation";
import { type ComponentProps, type CSSProperties, useId } from "react";
import { AppInputLabel } from "./AppInputLabel";
import css from "./AppSwitch.module.css";

export interface AppSwitchProps extends Omit<ComponentProps<"button">, "onChange" | "style" | "children" | "type"> {
  /**
   * Undefined counts as off, so the first press then reports true.
   */
  isTicked?: boolean;
  /** Called with the opposite of `isTicked`. */
  onChange: (isTicked: boolean) => void;
  /**
   * Reaches the button through `rest`, and a disabled button gets no clicks.
   */
  disabled?: boolean;
  size?: "small" | "medium" | "large";
  showTextInputLabel?: boolean;
  label?: string;
  isMandatory?: boolean;
  labelStyle?: CSSProperties;
  labelTextStyle?: CSSProperties;
  /** Keeps more room between the label and the switch. */
  displayIsTicked?: boolean;
  wrapperStyle?: CSSProperties;
  accessibilityLabel?: string;
  /** Accepted without effect. */
  activeText?: string;
  inActiveText?: string;
  /**
   * Taken out of `rest` so that it doesn't reach the button. The row is styled with
   * `wrapperStyle`.
   */
  style?: CSSProperties;
}

/** An on/off switch with its label at the left. */
export function AppSwitch({
  isTicked,
  onChange,
  size = "medium",
  showTextInputLabel,
  label,
  isMandatory,
  labelStyle,
  labelTextStyle,
  displayIsTicked = false,
  wrapperStyle,
  accessibilityLabel,
  activeText: _activeText,
  inActiveText: _inActiveText,
  style: _style,
  ...rest
}: AppSwitchProps) {
  const translate = useTranslate();
  const ownId = useId();
  // The label needs an id to point at, so one is generated when the caller gives none.
  const id = rest.id ?? ownId;
  // Stays undefined when the visible label does the naming, unless the caller gave a name of its
  // own.
  const name = accessibilityLabel ?? (showTextInputLabel ? undefined : label);
  return (
    <div className={css.row} style={wrapperStyle}>
      {showTextInputLabel && (
        <AppInputLabel
          id={`${id}-label`}
          label={label ?? ""}
          isMandatory={isMandatory}
          htmlFor={id}
          style={{ flex: 1, marginRight: displayIsTicked ? 20 : 10, ...labelStyle }}
          labelTextStyle={labelTextStyle}
        />
      )}
      <button
        {...rest}
        id={id}
        type="button"
        role="switch"
        aria-checked={Boolean(isTicked)}
        aria-label={name && translate(name)}
        aria-labelledby={showTextInputLabel ? `${id}-label` : undefined}
        className={css.track}
        data-size={size}
        onClick={() => onChange(!isTicked)}
      />
    </div>
  );
}
