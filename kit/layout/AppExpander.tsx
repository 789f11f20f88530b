import { AppTouchable, type AppTouchableProps } from "@kit/foundation/AppTouchable";
import { AppView } from "@kit/foundation/AppView";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { inkOf } from "@kit/foundation/inkOf";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { type CSSProperties, type ReactNode, useState } from "react";
import css from "./AppExpander.module.css";

export interface AppExpanderProps extends Omit<AppTouchableProps, "title" | "onPress" | "isDisabled"> {
  /** Not translated here: the caller does it. */
  title?: string;
  icon?: IconDefinition;
  children?: ReactNode;
  isExpandedOnLoad?: boolean;
  /** If given, the caller controls the section and changes this value in `onExpandedChange`. */
  isExpanded?: boolean;
  /** Called at a press, with the new state. */
  onExpandedChange?: (isExpanded: boolean) => void;
  /** A few words before the arrow that tell what a closed section holds. They are not translated. */
  detail?: string;
  /** Whether the detail names a fault. It is then highlighted, and stays visible while the section is open. */
  isDetailFault?: boolean;
  isEnabled?: boolean;
  /** Icon, title and arrow one above the other. */
  isVerticalMode?: boolean;
  hideExpandIcon?: boolean;
  /** Gives a closed section the colour of an open one. */
  forceIconColor?: unknown;
  iconSize?: number;
  titleStyle?: CSSProperties;
  expanderStyle?: CSSProperties;
}

/** A section that draws its content only while it is open. */
export function AppExpander({
  title,
  icon,
  children,
  isExpandedOnLoad = false,
  isExpanded: givenExpanded,
  onExpandedChange,
  detail,
  isDetailFault = false,
  isEnabled = true,
  isVerticalMode = false,
  hideExpandIcon = false,
  forceIconColor,
  iconSize,
  titleStyle,
  expanderStyle,
  ...rowProps
}: AppExpanderProps) {
  const [ownExpanded, setOwnExpanded] = useState(isExpandedOnLoad);
  const isExpanded = givenExpanded ?? ownExpanded;
  const isHighlighted = isExpanded || Boolean(forceIconColor);
  const color = isHighlighted ? "var(--primary)" : "var(--font_color)";
  const arrow = isExpanded ? Assets.icons.arrow_down : Assets.icons.arrow_right;

  const titleText = (
    <AppText
      preventTranslation
      className={css.title}
      fontWeight="bold"
      color={!isEnabled ? "var(--darkGrey)" : isHighlighted ? "var(--primary_text)" : undefined}
      style={titleStyle}
    >
      {title}
    </AppText>
  );
  const press = {
    isDisabled: !isEnabled,
    "aria-expanded": isExpanded,
    onPress() {
      onExpandedChange?.(!isExpanded);
      setOwnExpanded(!isExpanded);
    },
  };

  if (isVerticalMode) {
    return (
      <AppView style={expanderStyle}>
        <AppTouchable className={css.column} {...press}>
          {icon && <AppIcon icon={icon} size={iconSize} color={color} style={{ marginBottom: 4 }} />}
          {titleText}
          {!hideExpandIcon && <AppIcon icon={arrow} size={iconSize ?? 12} color={color} style={{ marginTop: 2 }} />}
        </AppTouchable>
        {isExpanded && children}
      </AppView>
    );
  }
  return (
    <AppView>
      <AppTouchable className={css.row} {...rowProps} {...press} style={expanderStyle}>
        <AppIcon icon={icon} size={iconSize} color={color} />
        {titleText}
        {detail && (isDetailFault || !isExpanded) && (
          <AppText
            preventTranslation
            className={css.detail}
            color={isDetailFault ? inkOf("var(--red)") : "var(--darkGrey)"}
          >
            {detail}
          </AppText>
        )}
        {!hideExpandIcon && <AppIcon icon={arrow} size={iconSize} color={color} />}
      </AppTouchable>
      {isExpanded && children}
    </AppView>
  );
}

export default AppExpander;
