import { HoverableView } from "@kit/foundation/HoverableView";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { ShadowStyles } from "@kit/foundation/ShadowStyles";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import { type CSSProperties, useId } from "react";
import css from "./AppButton.module.css";
import { AppButtonContent } from "./AppButtonContent";

export interface AppButtonProps {
  title?: string;
  onPress?: () => void;
  /** Flat: no shadow, no brightening under the pointer. */
  is_secondary?: boolean;
  isDisabled?: boolean;
  /** Address of a picture before the title. */
  icon?: string;
  /** A glyph before the title, where no picture is given. */
  awesomeIcon?: IconDefinition;
  awesomeIconColor?: string;
  /** Size of both glyphs. */
  awesomeIconSize?: number;
  rightIcon?: IconDefinition;
  rightIconColor?: string;
  /** Style of the picture and of the right glyph. */
  iconStyle?: CSSProperties;
  /** One colour in place of the gradient. */
  backgroundColor?: string;
  borderColor?: string;
  fontColor?: string;
  borderRadius?: number;
  /** Style of the frame, which holds all parts. */
  style?: CSSProperties;
  /** Style of the area around the frame. */
  wrapperStyle?: CSSProperties;
  btnContentStyle?: CSSProperties;
  btnLabelStyle?: CSSProperties;
  accessibilityLabel?: string;
}

/** The kit's push button. */
export function AppButton({
  title = "App btn",
  onPress,
  is_secondary = false,
  isDisabled = false,
  icon,
  awesomeIcon,
  awesomeIconColor,
  awesomeIconSize = 18,
  rightIcon,
  rightIconColor,
  iconStyle,
  backgroundColor,
  borderColor,
  fontColor = is_secondary && backgroundColor ? "var(--secondary_button_label)" : "var(--black)",
  borderRadius = 10,
  style,
  wrapperStyle,
  btnContentStyle,
  btnLabelStyle,
  accessibilityLabel,
}: AppButtonProps) {
  const translate = useTranslate();
  const titleId = useId();
  const shadow = is_secondary ? undefined : ShadowStyles.generateShadowStyleWithColor("var(--shadowColor)");
  return (
    <button
      type="button"
      className={css.press}
      style={wrapperStyle}
      disabled={isDisabled}
      aria-label={accessibilityLabel && translate(accessibilityLabel)}
      // `accessibilityLabel` is for test tools. Screen readers read out the title.
      aria-labelledby={accessibilityLabel && titleId}
      onClick={() => onPress?.()}
    >
      <HoverableView
        className={css.frame}
        style={{ borderRadius, ...shadow, ...style }}
        onHover={is_secondary || isDisabled ? undefined : { opacity: 1 }}
      >
        <AppButtonContent
          icon={icon ?? awesomeIcon}
          backgroundColor={isDisabled ? "var(--mediumGrey)" : backgroundColor}
          start_base_button_colour="var(--start_base_button_colour)"
          end_base_button_colour="var(--end_base_button_colour)"
          borderColor={borderColor}
          style={btnContentStyle}
        >
          {icon ? (
            <img className={css.picture} src={icon} alt="" style={iconStyle} />
          ) : (
            awesomeIcon && (
              <AppIcon icon={awesomeIcon} color={awesomeIconColor} size={awesomeIconSize} height={36} width={36} />
            )
          )}
          <AppText id={titleId} className={css.label} fontWeight="bold" color={fontColor} style={btnLabelStyle}>
            {title}
          </AppText>
          {rightIcon && <AppIcon icon={rightIcon} color={rightIconColor} size={awesomeIconSize} style={iconStyle} />}
        </AppButtonContent>
      </HoverableView>
    </button>
  );
}
