import { classNames } from "@kit/foundation/classNames";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties, ReactNode } from "react";
import { AppButtonMenu, type AppButtonMenuProps } from "./AppButtonMenu";
import css from "./AppTable.module.css";

interface AppTableRowProps {
  item: object;
  columnCount: number;
  columnStyle: (position: number) => CSSProperties;
  isHoverable: boolean;
  menu?: AppButtonMenuProps;
}

export function AppTableRow({ item, columnCount, columnStyle, isHoverable, menu }: AppTableRowProps) {
  const values: ReactNode[] = Object.values(item);
  const cellCount = Math.max(values.length, menu ? columnCount : 0);
  return (
    <tr className={classNames(css.row, isHoverable && css.hoverable)}>
      {Array.from({ length: cellCount }, (_, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
        <td key={position} className={css.cell} style={columnStyle(position)}>
          {/* The blank under the actions column would push the menu aside. */}
          {values[position] !== " " && <AppText className={css.text}>{values[position]}</AppText>}
          {menu && position === columnCount - 1 && (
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
