import { Assets } from "@kit/foundation/Assets";
import { FormPlaceContext, leavePlace } from "@kit/foundation/unsavedChanges";
import { AppText, type AppTextProps } from "@kit/text/AppText";
import { useContext } from "react";

type OwnTextProps = "color" | "leftIcon" | "fontWeight" | "style" | "onPress" | "children";

export interface DefaultBackOptionComponentProps extends Omit<AppTextProps, OwnTextProps> {
  /** Called at a press, which needs `isClickable`. */
  navigateBack?: () => void;
  sectionTitle?: string;
  isBackIconDisplayed?: boolean;
  /** Keeps the row's place and hides its text. */
  isHidden?: boolean;
}

/** The bold row above a page, which leads back to the previous one. If there are unsaved changes, it asks first. */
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
      // At the top of a scrolling area, a focus ring outside the row would be cut.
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
