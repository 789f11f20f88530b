import { Assets } from "@kit/foundation/Assets";
import { AppText, type AppTextProps } from "@kit/text/AppText";

type OwnTextProps = "color" | "leftIcon" | "fontWeight" | "style" | "onPress" | "children";

export interface DefaultBackOptionComponentProps extends Omit<AppTextProps, OwnTextProps> {
  /** Only with `isClickable`. */
  navigateBack?: () => void;
  sectionTitle?: string;
  isBackIconDisplayed?: boolean;
  /** Keeps the row's place and hides its text. */
  isHidden?: boolean;
}

/** The bold row above a page, which leads back to the page before. */
export function DefaultBackOptionComponent({
  navigateBack,
  sectionTitle,
  isBackIconDisplayed,
  isHidden,
  wrapperStyle,
  ...textProps
}: DefaultBackOptionComponentProps) {
  return (
    <AppText
      iconSize={18}
      wrapperStyle={{ minHeight: 40, ...wrapperStyle }}
      {...textProps}
      color={isHidden ? "var(--transparent)" : undefined}
      leftIcon={isBackIconDisplayed ? Assets.icons.navigationBack : undefined}
      fontWeight="bold"
      style={{ fontSize: "var(--large_font_size)", lineHeight: "30px" }}
      onPress={() => navigateBack?.()}
    >
      {sectionTitle}
    </AppText>
  );
}
