import { AppButtonMenu, type AppButtonMenuProps } from "@kit/buttons/AppButtonMenu";
import { classNames } from "@kit/foundation/classNames";
import { AppText } from "@kit/text/AppText";
import { type MouseEvent, type ReactNode, useId } from "react";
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
  const nameId = useId();
  const namePosition = columns.findIndex((column) => !column["data-column"] && !column["data-secondary"]);
  const cellCount = Math.max(values.length, menu ? columns.length : 0);
  function press({ currentTarget, target }: MouseEvent) {
    // Ignores presses in windows that the menu has opened, and the end of selecting a text to copy it.
    if (!currentTarget.contains(target as Element) || getSelection()?.isCollapsed === false) return;
    // An empty cell has no height, so a press there hits the row itself.
    if ((target as Element).closest("td")?.dataset.column !== "actions") onPress?.();
  }
  return (
    <tr
      className={classNames(css.row, isHoverable && css.hoverable)}
      data-pressable={onPress && true}
      onClick={onPress && press}
    >
      {Array.from({ length: cellCount }, (_, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is identified by its position
        <td key={position} className={css.cell} {...columns[position]}>
          {/* A blank text for the actions column would push the menu aside. */}
          {values[position] !== " " && (
            <AppText id={position === namePosition ? nameId : undefined} preventTranslation className={css.text}>
              {values[position]}
            </AppText>
          )}
          {menu && position === columns.length - 1 && (
            <AppButtonMenu
              fontWeight="bold"
              color="var(--font_color)"
              chevronSize={12}
              menuItemIconSize={14}
              // All rows have the same buttons, so the row's name is read out with them.
              aria-describedby={nameId}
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
