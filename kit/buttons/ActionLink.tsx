import { AppText, type AppTextProps } from "@kit/text/AppText";

/** A row of the "Actions" and "Options" menus. */
export function ActionLink({ isClickable = true, ...textProps }: AppTextProps) {
  const colour = isClickable ? "var(--primary)" : "var(--mediumGrey)";
  return (
    <AppText
      fontWeight="bold"
      isHoverable
      isClickable={isClickable}
      color={colour}
      wrapperStyle={{ minHeight: 30, marginLeft: 10 }}
      {...textProps}
    />
  );
}
