/*
 * Lays out the title row of a card: an optional left icon, the heading with an optional
 * subheading, and an optional right icon. `CardHeader` hands the right icon to `CardMenu` if
 * `isMenuAvailable` is set, and otherwise to `CardInfo`. A choice in the menu goes from
 * `AppOptions` to `CardMenu`, which calls the caller's handler before it closes the popup. The
 * only state kept here is the count of such choices.
 */
import { AppView } from "@kit/foundation/AppView";
import { HoverTooltip } from "@kit/foundation/HoverTooltip";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import { AppPopup } from "@kit/windows/AppPopup";
import { type CSSProperties, type ReactNode, useState } from "react";
import css from "./CardHeader.module.css";

/**
 * Handlers receive the caller's own object, so any further fields on it arrive too.
 */
export interface CardMenuOption {
  /**
   * Serves as the React key of the entry, so it must be unique within a menu. The ids 1 and "1"
   * would collide.
   */
  id: string | number;
  label: string;
}

export interface CardHeaderProps {
  heading?: string;
  /** The id of the heading's element, which names the card. */
  headingId?: string;
  /** The heading is the name of a record, which no text table may change. */
  isHeadingName?: boolean;
  subHeading?: string;
  headingStyle?: CSSProperties;
  headingColor?: string;
  subHeadingStyle?: CSSProperties;
  subHeadingColor?: string;
  subHeadingIcon?: IconDefinition;
  subHeadingIconSize?: number;
  subHeadingIconColor?: string;
  leftIconDisplayed?: boolean;
  leftIconName?: IconDefinition;
  leftIconSize?: number;
  leftIconColor?: string;
  leftIconStyle?: CSSProperties;
  /**
   * Its presence makes the icon clickable and gives it the heading as its label.
   */
  leftIconOnPress?: () => void;
  rightIconDisplayed?: boolean;
  rightIconName?: IconDefinition;
  rightIconSize?: number;
  rightIconStyle?: CSSProperties;
  rightIconWrapperStyle?: CSSProperties;
  /**
   * The right icon isn't made clickable by its handler, as the left one is. This flag has to be
   * set as well.
   */
  isRightIconClickable?: boolean;
  rightIconOnPress?: () => void;
  /** Shown while the pointer is over the right icon, or the keyboard on the card. */
  rightIconPopupContent?: ReactNode;
  /**
   * `AppCard` sets this while its button has visible keyboard focus, so that the tooltip also
   * opens without a pointer.
   */
  isCardFocused?: boolean;
  /** Unused here, but available to headers that a caller passes as `CardHeaderDefault`. */
  isRightIconPopupDisplayed?: boolean;
  /** The right icon opens a menu. */
  isMenuAvailable?: boolean;
  menuOptions?: readonly CardMenuOption[];
  onMenuOptionClicked?: (option: CardMenuOption) => void;
  /** False keeps the menu open after a choice. */
  shouldMenuCloseOnPress?: boolean;
  containerStyle?: CSSProperties;
}

/** The title row of a card. */
export function CardHeader(props: CardHeaderProps) {
  // The subheading's icon takes the colour of the subheading unless it has its own. That default
  // reads `subHeadingColor`, which therefore has to be destructured before it.
  const { leftIconSize = 20, subHeadingColor, subHeadingIconColor = subHeadingColor, subHeadingIconSize } = props;
  return (
    <AppView className={css.row} style={props.containerStyle}>
      {props.leftIconDisplayed && (
        <AppIcon
          icon={props.leftIconName}
          size={leftIconSize}
          color={props.leftIconColor}
          style={props.leftIconStyle}
          isClickable={Boolean(props.leftIconOnPress)}
          onPress={() => props.leftIconOnPress?.()}
          accessibilityLabel={props.leftIconOnPress && props.heading}
        />
      )}
      <AppView className={css.titles}>
        <AppText
          id={props.headingId}
          preventTranslation={props.isHeadingName}
          className={css.heading}
          fontWeight="bold"
          numberOfLines={2}
          color={props.headingColor}
          style={props.headingStyle}
        >
          {props.heading}
        </AppText>
        {props.subHeading && (
          <AppText
            numberOfLines={2}
            color={subHeadingColor}
            leftIcon={props.subHeadingIcon}
            leftIconColor={subHeadingIconColor}
            iconSize={subHeadingIconSize}
            style={props.subHeadingStyle}
          >
            {props.subHeading}
          </AppText>
        )}
      </AppView>
      {props.rightIconDisplayed && (props.isMenuAvailable ? <CardMenu {...props} /> : <CardInfo {...props} />)}
    </AppView>
  );
}

/**
 * Wraps the icon in a tooltip only if there is content for it. A string also labels the icon; with
 * other content, or none, the label is `Info`.
 */
function CardInfo({ rightIconSize = 20, rightIconPopupContent, ...props }: CardHeaderProps) {
  const icon = (
    <AppIcon
      icon={props.rightIconName}
      size={rightIconSize}
      style={props.rightIconStyle}
      wrapperStyle={props.rightIconWrapperStyle}
      isClickable={props.isRightIconClickable}
      onPress={() => props.rightIconOnPress?.()}
      accessibilityLabel={typeof rightIconPopupContent === "string" ? rightIconPopupContent : "Info"}
    />
  );
  if (!rightIconPopupContent) return icon;
  return (
    <HoverTooltip
      text={rightIconPopupContent}
      isShown={props.isCardFocused}
      placement="left"
      alignOffset={30}
      numberOfLines={10}
      style={{ width: 200 }}
    >
      {icon}
    </HoverTooltip>
  );
}

/**
 * Closes its popup by remounting it: `choose` raises `choiceCount`, say from 0 to 1, and the
 * changed key makes React replace the popup. `rightIconOnPress` and `rightIconPopupContent` have
 * no effect on this path.
 */
function CardMenu({ rightIconSize = 20, shouldMenuCloseOnPress = true, ...props }: CardHeaderProps) {
  const [choiceCount, setChoiceCount] = useState(0);
  function choose(option: CardMenuOption) {
    // The handler runs before the count changes, so if it throws, the menu stays open.
    props.onMenuOptionClicked?.(option);
    if (shouldMenuCloseOnPress) setChoiceCount(choiceCount + 1);
  }
  return (
    // The content can't close its popup. A new key replaces the popup by a closed one.
    <AppPopup
      key={choiceCount}
      icon={props.rightIconName}
      iconSize={rightIconSize}
      modalInnerContentStyle={{ minWidth: 150, minHeight: 60, padding: "15px 50px 15px 10px" }}
    >
      <AppOptions menuOptions={props.menuOptions} onMenuOptionClicked={choose} />
    </AppPopup>
  );
}

/**
 * Passes on the option itself and not just its id, which is how the caller gets the whole object.
 * A missing list leaves the popup without entries.
 */
function AppOptions({
  menuOptions = [],
  onMenuOptionClicked,
}: Pick<CardHeaderProps, "menuOptions" | "onMenuOptionClicked">) {
  return menuOptions.map((option) => (
    <AppText key={option.id} isClickable onPress={() => onMenuOptionClicked?.(option)} wrapperStyle={{ padding: 5 }}>
      {option.label}
    </AppText>
  ));
}
