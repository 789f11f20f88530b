/*
 * Draws sub-options as a list of switches, each showing `ticked` from `listData`. Turning one goes
 * first to `handleTick`, then to `onChange`; no state is held here, so a new `listData` has to
 * bring the result back.
 */
import { AppSwitch } from "@kit/fields/AppSwitch";
import { AppList, type AppListProps } from "@kit/records/AppList";
import type { CSSProperties } from "react";
import type { SubOption, SubPage } from "./MenuProvider";

export interface AppMultiSwitchOptionsProps
  extends Partial<SubPage>,
    Omit<AppListProps<SubOption>, "onChange" | "items" | "renderItem"> {
  /** Told the sub-option as it was before the switch was turned. */
  onChange?: (subOption: SubOption) => void;
  labelTextStyle?: CSSProperties;
  labelStyle?: CSSProperties;
}

/** A list of switches, which an option's `children` can return as its sub-page. */
export function AppMultiSwitchOptions({
  handleTick,
  listData = [],
  onChange,
  labelTextStyle,
  labelStyle,
  originalOption: _originalOption,
  menuOptions: _menuOptions,
  setMenuOptions: _setMenuOptions,
  ...listProps
}: AppMultiSwitchOptionsProps) {
  // An empty or missing list draws nothing, without the text that the check list shows.
  if (listData.length === 0) return null;
  // The spread comes after `keyExtractor` and `style`, so a caller can replace both, but before
  // `items` and `renderItem`, which stay fixed.
  return (
    <AppList
      keyExtractor="id"
      style={{ background: "none" }}
      {...listProps}
      items={listData}
      renderItem={({ item }) => (
        <AppSwitch
          showTextInputLabel
          label={item.title}
          isTicked={item.ticked}
          labelTextStyle={labelTextStyle}
          labelStyle={labelStyle}
          wrapperStyle={{ padding: "5px 0" }}
          onChange={() => {
            handleTick?.(item, "ticked");
            onChange?.(item);
          }}
        />
      )}
    />
  );
}
