/*
 * Wraps `AppTextChip` with the sizes and colours of a small tag. For colours, `isQuiet` merely
 * changes the defaults, so an explicit `fontColor` or `backgroundColor` still wins. Font weight,
 * border and spacing follow `isQuiet` directly.
 */
import { AppTextChip, type AppTextChipProps } from "@kit/fields/text/AppTextChip";
import { inkOf } from "@kit/foundation/inkOf";

export interface TagChipProps extends AppTextChipProps {
  /** Draws the chip without a background, for lists in which other chips are more important. */
  isQuiet?: boolean;
}

/** A small label of cards and filters. */
export function TagChip({
  isQuiet = false,
  fontColor = isQuiet ? "var(--darkGrey)" : undefined,
  backgroundColor = isQuiet ? "transparent" : "var(--lightGrey)",
  borderColor = "var(--transparent)",
  leftIcon,
  showProgressIndicator,
  ...chipProps
}: TagChipProps) {
  // `chipProps` comes last, so a caller's `styleLabel` or `styleContainer` replaces the whole
  // object given here and isn't merged with it. The icon gets `fontColor` as it is, while the text
  // gets the result of `inkOf`.
  return (
    <AppTextChip
      fontColor={fontColor ? inkOf(fontColor) : "var(--primary_text)"}
      backgroundColor={backgroundColor}
      borderColor={borderColor}
      borderRadius={5}
      showProgressIndicator={showProgressIndicator}
      leftIcon={showProgressIndicator ? undefined : leftIcon}
      leftIconColor={fontColor}
      leftIconStyle={{ marginRight: 3 }}
      iconSize={11}
      fontWeight={isQuiet ? "normal" : "bold"}
      styleContainer={{
        width: "fit-content",
        maxWidth: "100%",
        ...(isQuiet ? { border: 0, margin: 0, padding: 0 } : { margin: 3 }),
      }}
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
