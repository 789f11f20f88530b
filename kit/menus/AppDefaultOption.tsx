/*
 * Draws a menu row as one `AppText` with an icon or emoji on the left and, for navigation, an
 * arrow on the right. The `item` decides whether the whole row or its right icon alone takes the
 * press. `pressOfRightIcon` picks the matching handler for that icon.
 */
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { useTheme } from "@kit/foundation/theme/theme";
import { AppText, type AppTextProps } from "@kit/text/AppText";
import css from "./AppDefaultOption.module.css";
import type { MenuOption } from "./MenuProvider";

/** All other properties are passed on to the row's text and override its own. */
export interface AppDefaultOptionProps extends Omit<AppTextProps, "onPress"> {
  /**
   * Three fields are read here: `emoji`, `emojiBackgroundColor` and `isClickOnIconOnly`. An emoji
   * takes precedence over `icon`.
   */
  item?: Partial<MenuOption>;
  onPress?: () => void;
  icon?: IconDefinition;
  /**
   * Draws `navigationIcon` at the right end. A `rightIcon` among the other properties replaces it,
   * as those are spread later.
   */
  isNavigation?: boolean;
  navigationIcon?: IconDefinition;
}

/** One row of a menu. */
export function AppDefaultOption({
  item = {},
  icon,
  isNavigation = false,
  navigationIcon = Assets.icons.navigationTo,
  onPress,
  children,
  wrapperStyle,
  ...textProps
}: AppDefaultOptionProps) {
  const { small_font_size } = useTheme().currentTheme.theme;
  const { emoji, emojiBackgroundColor, isClickOnIconOnly = false } = item;
  // The line height equals the height of 20, which centres the emoji vertically, and a radius of
  // half that height rounds the ends.
  const pill = {
    width: 40,
    height: 20,
    borderRadius: 10,
    backgroundColor: emojiBackgroundColor,
    lineHeight: "20px",
    textAlign: "center",
  } as const;
  // When the icon alone is clickable, the text of the row is passed on as its accessibility label,
  // provided that it is a plain string.
  return (
    <div className={css.option}>
      <AppText
        isTextLeftAligned
        isClickable={!isClickOnIconOnly}
        isHoverable={false}
        onPress={onPress}
        leftIcon={emoji ? Assets.icons.simpleCircle : icon}
        emoji={emoji}
        iconSize={small_font_size}
        leftIconStyle={emoji ? pill : undefined}
        rightIcon={isNavigation ? navigationIcon : undefined}
        onRightIconPress={pressOfRightIcon({ isNavigation, isClickOnIconOnly, onPress })}
        accessibilityLabel={isClickOnIconOnly && typeof children === "string" ? children : undefined}
        wrapperStyle={{ minHeight: 35, padding: "5px 10px", ...wrapperStyle }}
        {...textProps}
      >
        {children}
      </AppText>
    </div>
  );
}

AppDefaultOption.displayName = "DefaultOptionComponent";

function pressOfRightIcon({
  isNavigation,
  isClickOnIconOnly,
  onPress,
}: {
  isNavigation: boolean;
  isClickOnIconOnly: boolean;
  onPress?: () => void;
}) {
  // This case comes first because the row itself isn't clickable then, so the icon has to choose
  // the option, with or without navigation.
  if (isClickOnIconOnly) return () => onPress?.();
  // A press on the arrow chooses the option like a press on the row. A press on another icon of the caller doesn't.
  return isNavigation ? undefined : () => {};
}
