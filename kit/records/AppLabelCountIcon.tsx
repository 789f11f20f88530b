import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon, type AppIconProps } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { AppTooltip } from "@kit/windows/AppTooltip";
import { type CSSProperties, type MouseEvent, useState } from "react";
import css from "./AppLabelCountIcon.module.css";

export interface AppLabelCountIconProps
  extends Omit<AppIconProps, "icon" | "label" | "onPress" | "tooltip" | "isClickable"> {
  /** A glyph, or the emoji itself with `isEmoji`. */
  icon: IconDefinition | string;
  isEmoji?: boolean;
  /** The description under the icon, and what `onPress` gets. */
  label?: string;
  count?: number;
  /** With false, a count of 1 shows no badge. */
  shouldShowOne?: boolean;
  /** Called when the mouse button goes down, even with `isDisabled`, which only changes the look. */
  onPress?: (label: string | undefined, event: MouseEvent) => void;
  isDisabled?: boolean;
  isDescriptionVisible?: boolean;
  tooltip?: string;
  borderRadius?: number;
  backgroundColor?: string;
  borderWrapperRadius?: number;
  paddingWrapper?: number;
  wrapperWidth?: number;
  marginLeft?: number;
  marginRight?: number;
  startingOpacity?: number;
  disabledOpacity?: number;
  countColor?: string;
  countLabelStyle?: CSSProperties;
  wrapperCountLabelStyle?: CSSProperties;
  /** How far the badge reaches past the tile's right and top edges. */
  countLabelRightOffset?: number;
  countLabelTopOffset?: number;
  fontSize?: number;
  descriptionLabelStyle?: CSSProperties;
  descriptionLabelWrapperStyle?: CSSProperties;
  descriptionLabelColor?: string;
  /** Style of the emoji. */
  labelStyle?: CSSProperties;
}

/** A small tile: an icon or an emoji with a count at its corner and a line under it. */
export function AppLabelCountIcon({
  icon,
  isEmoji = false,
  label,
  count = 0,
  shouldShowOne = true,
  onPress,
  isDisabled = false,
  isDescriptionVisible = true,
  tooltip,
  height = 24,
  width = 24,
  borderRadius = 5,
  backgroundColor,
  borderWrapperRadius,
  paddingWrapper,
  wrapperWidth,
  marginLeft = 0,
  marginRight = 0,
  color,
  activeColor,
  startingOpacity = 0.9,
  disabledOpacity = 0.6,
  countColor,
  countLabelStyle,
  wrapperCountLabelStyle,
  countLabelRightOffset = 15,
  countLabelTopOffset = 2,
  fontSize = 8,
  descriptionLabelStyle,
  descriptionLabelWrapperStyle,
  descriptionLabelColor,
  labelStyle,
  accessibilityLabel,
  ...iconProps
}: AppLabelCountIconProps) {
  const [isHovered, setIsHovered] = useState(false);
  const tileStyle: CSSProperties = {
    width: wrapperWidth,
    minWidth: width,
    marginLeft,
    marginRight,
    padding: paddingWrapper,
    borderRadius: borderWrapperRadius,
    backgroundColor,
    opacity: isDisabled ? disabledOpacity : isHovered ? 1 : startingOpacity,
    cursor: isDisabled ? "default" : "pointer",
  };
  const badge = count > (shouldShowOne ? 0 : 1) ? String(count) : undefined;
  return (
    <>
      {tooltip && <AppTooltip id={label ?? ""} place="bottom" offsetBottom={-5} getContent={() => tooltip} />}
      <button
        type="button"
        className={css.tile}
        style={tileStyle}
        aria-label={accessibilityLabel ?? (isDescriptionVisible ? undefined : [badge, label].filter(Boolean).join(" "))}
        data-for={label ?? ""}
        data-tip={label}
        onMouseEnter={() => setIsHovered(true)}
        onMouseLeave={() => setIsHovered(false)}
        onMouseDown={(event) => onPress?.(label, event)}
        // `detail` is 0 for a press by keyboard. `onMouseDown` handles those by mouse.
        onClick={(event) => event.detail === 0 && onPress?.(label, event)}
      >
        {badge && (
          <span
            className={css.count}
            style={{ top: -countLabelTopOffset, right: -countLabelRightOffset, fontSize, ...wrapperCountLabelStyle }}
          >
            <AppText
              className={css.number}
              fontWeight="bold"
              color={(isHovered && activeColor) || countColor}
              style={countLabelStyle}
            >
              {badge}
            </AppText>
          </span>
        )}
        <AppIcon
          {...iconProps}
          {...(isEmoji ? { label: String(icon), labelStyle } : { icon: icon as IconDefinition })}
          color={isHovered && !isDisabled ? activeColor : color}
          height={height}
          width={width}
          style={{ width: "fit-content", minWidth: width, borderRadius, ...iconProps.style }}
        />
        {isDescriptionVisible && (
          <span style={descriptionLabelWrapperStyle}>
            <AppText
              className={css.description}
              color={descriptionLabelColor}
              // A wide tile has room for more than the usual 40.
              style={{ maxWidth: Math.max(40, wrapperWidth ?? width), fontSize, ...descriptionLabelStyle }}
            >
              {label}
            </AppText>
          </span>
        )}
      </button>
    </>
  );
}
