/*
 * Draws the footer cell of a paged table: the range label and an arrow to either side. It keeps no
 * page itself; a press only reports the wanted page, and the arrows change once the owner passes a
 * new `page`.
 */
import { Assets } from "@kit/foundation/Assets";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import css from "./AppTable.module.css";

interface TablePagerProps {
  /** Counted from 0. */
  page: number;
  pageCount: number;
  label: string;
  onPageChange: (page: number) => void;
}

/** The pager of a table that divides its rows into pages by itself. */
export function TablePager({ page, pageCount, label, onPageChange }: TablePagerProps) {
  // With `page` 0 of 3, Previous is grey and inert while Next asks for page 1. With `pageCount` 0
  // both are inert, because 0 < -1 is false.
  const step = (isPossible: boolean, target: number) => ({
    color: isPossible ? "var(--font_color)" : "var(--mediumGrey)",
    isClickable: isPossible,
    onPress: () => onPageChange(target),
    wrapperStyle: { padding: 5 },
  });
  return (
    <td className={css.pages}>
      <AppText preventTranslation>{label}</AppText>
      <AppIcon icon={Assets.icons.arrow_left} accessibilityLabel="Previous" {...step(page > 0, page - 1)} />
      <AppIcon icon={Assets.icons.arrow_right} accessibilityLabel="Next" {...step(page < pageCount - 1, page + 1)} />
    </td>
  );
}
