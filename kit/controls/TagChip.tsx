import { AppTextChip, type AppTextChipProps } from "@kit/inputs/AppTextChip";

/** A small label of cards and filters. */
export function TagChip({
  fontColor,
  backgroundColor = "var(--lightGrey)",
  borderColor = "var(--transparent)",
  leftIcon,
  showProgressIndicator,
  ...chipProps
}: AppTextChipProps) {
  return (
    <AppTextChip
      fontColor={fontColor ?? "var(--primary_text)"}
      backgroundColor={backgroundColor}
      borderColor={borderColor}
      borderRadius={5}
      showProgressIndicator={showProgressIndicator}
      leftIcon={showProgressIndicator ? undefined : leftIcon}
      leftIconColor={fontColor}
      leftIconStyle={{ marginRight: 3 }}
      iconSize={11}
      fontWeight="bold"
      styleContainer={{ width: "fit-content", maxWidth: "100%", margin: 3 }}
      styleLabel={{
        maxWidth: 225,
        margin: "2px 0 0 5px",
        overflow: "hidden",
        fontSize: "var(--extra_small_font_size)",
        lineHeight: "15px",
        textOverflow: "ellipsis",
        whiteSpace: "nowrap",
      }}
      {...chipProps}
    />
  );
}
