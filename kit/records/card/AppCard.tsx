import { AppView } from "@kit/foundation/AppView";
import { classNames } from "@kit/foundation/classNames";
import { HoverableView } from "@kit/foundation/HoverableView";
import { ShadowStyles } from "@kit/foundation/ShadowStyles";
import { useTranslate } from "@kit/text/translation";
import { type ComponentType, type CSSProperties, type MouseEvent, type ReactNode, useId, useState } from "react";
import css from "./AppCard.module.css";
import { CardFooter, type CardFooterProps } from "./CardFooter";
import { CardHeader, type CardHeaderProps } from "./CardHeader";

export interface AppCardProps
  extends Omit<CardHeaderProps, "containerStyle">,
    Pick<CardFooterProps, "footerHeading" | "subFooterHeading" | "footerHeadingStyle" | "subFooterHeadingStyle"> {
  /** Style of the header row and of the footer row. */
  headerContainerStyle?: CSSProperties;
  children?: ReactNode;
  childrenViewStyle?: CSSProperties;
  onCardPress?: () => void;
  /** Draws the card in grey. Only its icons still react to presses. */
  disabled?: boolean;
  isHoverable?: boolean;
  shadowColor?: string;
  cardWidth?: CSSProperties["width"];
  cardHeight?: CSSProperties["height"];
  style?: CSSProperties;
  accessibilityLabel?: string;
  CardHeaderDefault?: ComponentType<CardHeaderProps>;
  CardFooterDefault?: ComponentType<CardFooterProps>;
}

/** A framed box that can be pressed as a whole. */
export function AppCard({
  heading = "Heading",
  subHeading = "",
  footerHeading,
  subFooterHeading,
  footerHeadingStyle,
  subFooterHeadingStyle,
  headerContainerStyle,
  children,
  childrenViewStyle,
  onCardPress,
  disabled = false,
  isHoverable = false,
  shadowColor = "var(--shadowColor)",
  cardWidth = "fit-content",
  cardHeight = "fit-content",
  style,
  accessibilityLabel = heading,
  CardHeaderDefault = CardHeader,
  CardFooterDefault = CardFooter,
  ...headerProps
}: AppCardProps) {
  const translate = useTranslate();
  const headingId = useId();
  const [isFocused, setIsFocused] = useState(false);
  const { leftIconDisplayed, leftIconName, leftIconOnPress, leftIconStyle } = headerProps;
  const { rightIconDisplayed, rightIconName, rightIconOnPress, rightIconStyle } = headerProps;
  const isPressable = Boolean(onCardPress) && !disabled;
  return (
    <HoverableView
      className={classNames(css.frame, disabled && css.disabled, isPressable && css.pressable)}
      style={{
        ...ShadowStyles.generateShadowStyleWithColor(shadowColor),
        width: cardWidth,
        height: cardHeight,
        opacity: isHoverable ? 0.9 : undefined,
        ...style,
      }}
      onHover={isHoverable ? { opacity: 1 } : undefined}
      onClick={isPressable ? (event) => isOwnPress(event) && onCardPress?.() : undefined}
    >
      {/* This button makes the card accessible by keyboard. Its press bubbles up to the frame. It doesn't enclose
          the content, because a button may not contain other controls. */}
      {onCardPress && (
        <button
          type="button"
          className={css.press}
          disabled={disabled}
          aria-label={translate(accessibilityLabel)}
          // `aria-label` is for test tools. Screen readers read out the heading.
          aria-labelledby={heading && headingId}
          onFocus={(event) => setIsFocused(event.target.matches(":focus-visible"))}
          onBlur={() => setIsFocused(false)}
        />
      )}
      {(heading || subHeading) && (
        <CardHeaderDefault
          heading={heading}
          headingId={headingId}
          isCardFocused={isFocused}
          subHeading={subHeading}
          containerStyle={headerContainerStyle}
          {...headerProps}
        />
      )}
      <AppView className={css.body} style={childrenViewStyle}>
        {children}
      </AppView>
      {(footerHeading || subFooterHeading) && (
        <CardFooterDefault
          footerHeading={footerHeading}
          subFooterHeading={subFooterHeading}
          footerHeadingStyle={footerHeadingStyle}
          subFooterHeadingStyle={subFooterHeadingStyle}
          containerStyle={headerContainerStyle}
          leftIconDisplayed={leftIconDisplayed}
          leftIconName={leftIconName}
          leftIconOnPress={leftIconOnPress}
          leftIconStyle={leftIconStyle}
          rightIconDisplayed={rightIconDisplayed}
          rightIconName={rightIconName}
          rightIconOnPress={rightIconOnPress}
          rightIconStyle={rightIconStyle}
        />
      )}
    </HoverableView>
  );
}

const controls = "a, button, input, select, textarea, label, summary, [tabindex], [contenteditable]";

/**
 * Whether a press is meant for the card itself. Presses on controls inside the card are not, nor are those in a window
 * that such a control has opened.
 */
function isOwnPress({ target, currentTarget }: MouseEvent) {
  const control = (target as Element).closest(controls);
  const isInside = currentTarget.contains(target as Element);
  return isInside && (!control || control.classList.contains(css.press as string) || control.contains(currentTarget));
}
