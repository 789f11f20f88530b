/*
 * Draws a bar with a back icon, a logo or title, and a notification icon. Both icons are drawn in
 * every state, so the middle doesn't shift when one is switched off. The back icon acts on the
 * browser history itself, while a press on the other one is handed to the caller.
 */
import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import { useTheme } from "@kit/foundation/theme/theme";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppTopBar.module.css";

export interface AppTopBarProps {
  /** Shown in place of the logo. */
  topBarTitle?: string;
  /**
   * With false the icon turns transparent, can't be clicked and loses its label, but keeps its
   * size of 30.
   */
  canNavigateBack?: boolean;
  isNotificationDisplayed?: boolean;
  /**
   * Called for a press on the notification icon. Without it the press has no effect.
   */
  onRightIconClick?: () => void;
  /** Width and height of the bar. */
  containerSize?: number;
  style?: CSSProperties;
}

/** The logo or a title between two icons. A hidden icon keeps its place. */
export function AppTopBar({
  topBarTitle,
  canNavigateBack = false,
  isNotificationDisplayed = true,
  onRightIconClick,
  containerSize,
  style,
}: AppTopBarProps) {
  // Any mode other than `light` gets the dark logo.
  const { mode } = useTheme();
  // Without a size, or with 0, there is nothing to spread and `style` decides alone. Otherwise the
  // size is spread last and overrides a width and height from `style`.
  const size = containerSize && { width: containerSize, height: containerSize };
  return (
    <AppView className={css.bar} style={{ ...style, ...size }}>
      <AppIcon
        icon={Assets.icons.back_icon}
        size={30}
        color={canNavigateBack ? undefined : "transparent"}
        isClickable={canNavigateBack}
        onPress={() => window.history.back()}
        accessibilityLabel={canNavigateBack ? "Back" : undefined}
      />
      {topBarTitle ? (
        <AppText className={css.title} fontWeight="bold">
          {topBarTitle}
        </AppText>
      ) : (
        <img className={css.logo} src={mode === "light" ? Assets.logo : Assets.darkLogo} alt="Velquora" />
      )}
      <AppIcon
        icon={Assets.icons.notification}
        size={30}
        color={isNotificationDisplayed ? undefined : "transparent"}
        isClickable={isNotificationDisplayed}
        onPress={() => onRightIconClick?.()}
        accessibilityLabel={isNotificationDisplayed ? "Notifications" : undefined}
      />
    </AppView>
  );
}
