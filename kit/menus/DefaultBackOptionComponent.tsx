import { Assets } from "@kit/foundation/Assets";
import { FormPlaceContext, leavePlace } from "@kit/foundation/unsavedChanges";
import { AppText, type AppTextProps } from "@kit/text/AppText";
import { useContext } from "react";

type OwnTextProps = "color" | "leftIcon" | "fontWeight" | "style" | "onPress" | "children";

export interface DefaultBackOptionComponentProps extends Omit<AppTextProps, OwnTextProps> {
  /** Only with `isClickable`. */
  navigateBack?: () => void;
  sectionTitle?: string;
  isBackIconDisplayed?: boolean;
  /** Keeps the row's place and hides its text. */
  isHidden?: boolean;
}

/** The bold row above a page, which leads back to the page before. It asks first while a form here holds changes. */
export function DefaultBackOptionComponent({
  navigateBack,
  sectionTitle,
  isBackIconDisplayed,
  isHidden,
  wrapperStyle,
  ...textProps
}: DefaultBackOptionComponentProps) {
  const place = useContext(FormPlaceContext);
  return (
    <AppText
      wrapperStyle={{ minHeight: 40, ...wrapperStyle }}
      // At the top of what scrolls, the focus ring would be cut.
      clickableViewWrapperStyle={{ outlineOffset: -2 }}
      {...textProps}
      color={isHidden ? "var(--transparent)" : undefined}
      leftIcon={isBackIconDisplayed ? Assets.icons.navigationBack : undefined}
      fontWeight="bold"
      style={{ fontSize: "var(--large_font_size)", lineHeight: "30px" }}
      onPress={() => leavePlace(place, () => navigateBack?.())}
    >
      {sectionTitle}
    </AppText>
  );
}
