import { AppTouchable } from "@kit/foundation/AppTouchable";
import { AppView, type AppViewProps } from "@kit/foundation/AppView";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppPlaceholderView.module.css";

export interface AppPlaceholderViewProps extends Omit<AppViewProps, "color" | "children" | "style"> {
  icon?: IconDefinition;
  color?: string;
  size?: number;
  iconStyle?: CSSProperties;
  mainCaption?: string;
  mainCaptionStyle?: CSSProperties;
  /** Makes the main caption a heading, for a view that stands for a page or a part of one. */
  headingLevel?: number;
  subCaption?: string;
  subCaptionStyle?: CSSProperties;
  fontColor?: string;
  isClickable?: boolean;
  onPress?: () => void;
  wrapperStyle?: CSSProperties;
  accessibilityLabel?: string;
}

/** Shown in place of missing content. Tells what is missing and what the user can do. */
export function AppPlaceholderView({
  icon,
  color,
  size = 40,
  iconStyle,
  mainCaption,
  mainCaptionStyle,
  headingLevel,
  subCaption,
  subCaptionStyle,
  fontColor,
  isClickable,
  onPress,
  wrapperStyle,
  accessibilityLabel,
  ...rest
}: AppPlaceholderViewProps) {
  const content = (
    <>
      <AppIcon icon={icon} color={color} size={size} style={{ marginTop: 20, ...iconStyle }} />
      <AppText
        className={css.mainCaption}
        fontWeight="bold"
        color={fontColor}
        style={mainCaptionStyle}
        role={headingLevel ? "heading" : undefined}
        aria-level={headingLevel}
      >
        {mainCaption}
      </AppText>
      <AppText className={css.subCaption} color={fontColor} style={subCaptionStyle}>
        {subCaption}
      </AppText>
    </>
  );
  return (
    <AppView
      className={css.view}
      style={wrapperStyle}
      role={accessibilityLabel ? "group" : undefined}
      aria-label={accessibilityLabel}
      {...rest}
    >
      {isClickable ? (
        <AppTouchable className={css.press} onPress={() => onPress?.()}>
          {content}
        </AppTouchable>
      ) : (
        content
      )}
    </AppView>
  );
}
