import { AppButtonMenu, type AppButtonMenuProps } from "@kit/buttons/AppButtonMenu";
import { classNames } from "@kit/foundation/classNames";
import { AppText } from "@kit/text/AppText";
import type { MouseEvent, ReactNode } from "react";
import type { TableColumn } from "./AppTable";
import css from "./AppTable.module.css";

interface AppTableRowProps {
  item: object;
  columns: readonly TableColumn[];
  isHoverable: boolean;
  onPress?: () => void;
  menu?: AppButtonMenuProps;
}

export function AppTableRow({ item, columns, isHoverable, onPress, menu }: AppTableRowProps) {
  const values: ReactNode[] = Object.values(item);
  const cellCount = Math.max(values.length, menu ? columns.length : 0);
  function press({ currentTarget, target }: MouseEvent) {
    // What opens from the menu lies elsewhere in the page, and a text may have been selected to be copied.
    const cell = currentTarget.contains(target as Element) && (target as Element).closest("td");
    if (cell && cell.dataset.column !== "actions" && getSelection()?.isCollapsed !== false) onPress?.();
  }
  return (
    <tr
      className={classNames(css.row, isHoverable && css.hoverable)}
      data-pressable={onPress && true}
      onClick={onPress && press}
    >
      {Array.from({ length: cellCount }, (_, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
        <td key={position} className={css.cell} {...columns[position]}>
          {/* The blank under the actions column would push the menu aside. */}
          {values[position] !== " " && (
            <AppText preventTranslation className={css.text}>
              {values[position]}
            </AppText>
          )}
          {menu && position === columns.length - 1 && (
            <AppButtonMenu
              fontWeight="bold"
              color="var(--font_color)"
              chevronSize={12}
              menuItemIconSize={14}
              {...menu}
              labelStyle={{ fontSize: 12, ...menu.labelStyle }}
              menuItemStyle={{ fontSize: "var(--extra_small_font_size)", ...menu.menuItemStyle }}
              wrapperStyle={{ paddingLeft: 5, ...menu.wrapperStyle }}
            />
          )}
        </td>
      ))}
    </tr>
  );
}
