import { AppTouchable } from "@kit/foundation/AppTouchable";
import { AppText } from "@kit/text/AppText";
import type { CSSProperties } from "react";
import css from "./AppPicker.module.css";

/** The properties that a picker passes to each cell of its grid. */
export interface AppPickerItemProps {
  // biome-ignore lint/suspicious/noExplicitAny: a record or a plain value, as the caller's options are
  item: any;
  /** The member that is shown. Without one the option itself is shown. */
  optionLabel?: string | false | null;
  onPress?: () => void;
  itemContainerStyle?: CSSProperties;
  itemLabelStyle?: CSSProperties;
  itemFontSize?: number;
}

/** The standard cell of a picker. */
export function AppPickerItem({
  item,
  optionLabel,
  onPress,
  itemContainerStyle,
  itemLabelStyle,
  itemFontSize = 18,
}: AppPickerItemProps) {
  return (
    <AppTouchable className={css.cell} style={itemContainerStyle} onPress={() => onPress?.()}>
      <AppText style={{ fontSize: itemFontSize, lineHeight: 1.4, ...itemLabelStyle }}>
        {optionLabel ? item[optionLabel] : item}
      </AppText>
    </AppTouchable>
  );
}
