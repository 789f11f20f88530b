/*
 * Draws a bold text above a plain one for the end of a card. `AppCard` renders it as soon as one
 * of the two texts is set, so the other can be undefined here. `containerStyle` is the same style
 * that `AppCard` gives to the header, so a change to it shows in both rows.
 */
import { AppView } from "@kit/foundation/AppView";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import type { CardHeaderProps } from "./CardHeader";

/** `CardFooter` draws no icons. Their properties are for footers that a caller passes as `CardFooterDefault`. */
export interface CardFooterProps
  extends Pick<
    CardHeaderProps,
    | "containerStyle"
    | "leftIconDisplayed"
    | "leftIconName"
    | "leftIconOnPress"
    | "leftIconStyle"
    | "rightIconDisplayed"
    | "rightIconName"
    | "rightIconOnPress"
    | "rightIconStyle"
  > {
  footerHeading?: string;
  subFooterHeading?: string;
  footerHeadingStyle?: CSSProperties;
  subFooterHeadingStyle?: CSSProperties;
}

/** The two lines at the end of a card. */
export function CardFooter(props: CardFooterProps) {
  // The caller's styles are spread last, so they win over defaults such as the line height of
  // 25px.
  return (
    <AppView style={{ flexDirection: "row", ...props.containerStyle }}>
      <AppView>
        <AppText
          fontWeight="bold"
          numberOfLines={2}
          style={{ fontSize: "var(--medium_font_size)", lineHeight: "25px", ...props.footerHeadingStyle }}
        >
          {props.footerHeading}
        </AppText>
        <AppText numberOfLines={2} style={props.subFooterHeadingStyle}>
          {props.subFooterHeading}
        </AppText>
      </AppView>
    </AppView>
  );
}
